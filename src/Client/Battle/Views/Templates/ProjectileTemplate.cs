namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Threading.Tasks;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Makes projectiles: those of the table by "proj_" and their number, the others by the names of their lines.</summary>
internal static class ProjectileTemplate
{
    public const string Prefix = "proj_";

    public static Task<object?>? Find(string key)
    {
        var id = key.StartsWith(Prefix, StringComparison.Ordinal) ? key[Prefix.Length..] : key;
        return id.Length < key.Length || ShotFile.IsKnown(id)
            ? Task.FromResult<object?>(new Template(key, () => Build(ShotFile.Find(id))))
            : null;
    }

    private static SceneObject Build(ShotRow row)
    {
        var made = new SceneObject($"projectile {row.Id}");
        made.AddComponent(
            new ProjectileEntity
            {
                Gravity = row.Arc,
                VFXHitOnGround = row.IsOnGround,
                CellForeNoticeVFXId = row.Notice,
            }
        );
        made.AddComponent(new ProjectileGraphic(row));
        made.AddComponent<VisualBinder>();
        if (row.HasStar)
            made.AddComponent<StarMark>();
        var player = made.AddComponent(new VFXPlayer { Entries = [EffectTemplate.Entry<VFXData>(row.Hit, HostRenderConst.HitVFXId)] });
        if (row.Explosion.Length > 0)
            player.Entries.Add(EffectTemplate.Entry<VFXData>(row.Explosion, ProjectileEntity.ExplosionVFXId));
        if (row.Back.Length > 0)
            made.AddComponent(new VFXProvider { VFXProviderType = VFXProviderType.ReflectionShoot, VFXId = row.Back });
        return made;
    }
}
