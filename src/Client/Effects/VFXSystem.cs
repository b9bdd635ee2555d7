namespace Vorn.Tiel.Effects;

using System;
using System.Numerics;
using Vorn.Tiel.Platform;

/// <summary>Makes, keeps and limits the effects of a battle, and knows those that everything has in common.</summary>
public sealed class VFXSystem : Component
{
    /// <summary>Plays a common effect at a place.</summary>
    public void Play(string id, Vector3 position, FXExtraInfo extraInfo) => throw new NotImplementedException();
}
