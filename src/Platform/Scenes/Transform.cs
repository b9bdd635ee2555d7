namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Numerics;

/// <summary>Place, turn and size of an object, relative to its parent. In the battle's world x is right, y up, z away from the player, in metres.</summary>
public class Transform
{
    private readonly List<Transform> children = [];
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 world;
    private bool isWorldKnown;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    public Transform? Parent { get; private set; }

    public int ChildCount => children.Count;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value)
                return;

            localPosition = value;
            Moved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
                return;

            localRotation = value;
            Moved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;

            localScale = value;
            Moved();
        }
    }

    /// <summary>Place in the world; on a canvas, the pivot's place in logical units.</summary>
    public Vector3 Position
    {
        get => World.Translation;
        set =>
            LocalPosition =
                (Parent is { } parent && Matrix4x4.Invert(parent.World, out var back) ? Vector3.Transform(value, back) : value) - Origin;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * localRotation : localRotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    /// <summary>Size in the world, as far as turned parents allow to say.</summary>
    public Vector3 LossyScale => Parent is { } parent ? parent.LossyScale * localScale : localScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>Leads from here to the world.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (!isWorldKnown)
            {
                world =
                    Matrix4x4.CreateScale(localScale * Shape)
                    * Matrix4x4.CreateFromQuaternion(localRotation)
                    * Matrix4x4.CreateTranslation(localPosition + Origin);
                if (Parent != null)
                    world *= Parent.World;
                isWorldKnown = true;
            }

            return world;
        }
    }

    /// <summary>Position among the children of the parent; later ones are drawn in front.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent)
                return;

            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            parent.ChildrenChanged();
        }
    }

    /// <summary>Where local position zero lies in the parent. A canvas layout puts it elsewhere.</summary>
    protected virtual Vector3 Origin => Vector3.Zero;

    /// <summary>What its scale is multiplied with for a moment.</summary>
    protected virtual Vector3 Shape => Vector3.One;

    public Transform GetChild(int index) => children[index];

    public Transform? Find(string name) => children.Find(c => c.Object.Name == name);

    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (parent == Parent)
            return;

        for (var above = parent; above != null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"\"{Object.Name}\" can't be put below itself.");

        var (position, rotation, scale) = (Position, Rotation, LossyScale);
        if (Parent != null)
        {
            Parent.children.Remove(this);
            Parent.ChildrenChanged();
        }
        else
        {
            Object.Scene?.Remove(Object);
        }

        Parent = parent;
        parent?.children.Add(this);
        parent?.ChildrenChanged();
        Moved();
        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
            LocalScale = parent is null ? scale : scale / parent.LossyScale;
        }

        Object.RefreshActive();
    }

    /// <summary>Turns the object so that its forward axis follows the direction. A direction of no length changes nothing.</summary>
    public void LookAlong(Vector3 direction)
    {
        if (direction.LengthSquared() < 1e-12f)
            return;

        direction = Vector3.Normalize(direction);
        var yaw = MathF.Atan2(direction.X, direction.Z);
        var pitch = -MathF.Asin(Math.Clamp(direction.Y, -1, 1));
        Rotation = Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);
    }

    public override string ToString() => Object.Name;

    internal virtual void ChildrenChanged() { }

    protected void Moved()
    {
        if (!isWorldKnown)
            return;

        isWorldKnown = false;
        foreach (var child in children)
            child.Moved();
    }
}
