using System.Diagnostics.CodeAnalysis;

namespace Wrenfold.Core;

/// <summary>
/// The base of every game component: a small vocabulary for a flat world over the engine's placement in space,
/// and <see cref="DestroyMe"/>, the one way in which the game takes a thing out of play.
/// </summary>
public abstract class WFBehaviour : Behaviour
{
    public delegate void Delegate(object sender);
    public delegate void DelegatePosition(object sender, Vector2 position);
    public delegate void DelegateSocket(object sender, WFSocket socket);
    public delegate void DelegateHovering(object sender, WFHovering hover);
    public delegate void DelegateDraggable(object sender, WFDraggableObject draggable);
    public delegate void DelegateObject(object sender, WFBehaviour target);
    public delegate void DelegateCollision(object sender, Contact collision);
    public delegate void DelegateCollider(object sender, Collider collider);
    public delegate void DelegatePositionedDraggable(object sender, WFDraggableObject draggable, Vector2 position);

    public event Delegate? OnDestroyEvent;

    public Vector2 WorldPosition
    {
        get => Transform.Position.Flat();
        set
        {
            // A failed computation must never move a thing to nowhere.
            if (!float.IsNaN(value.X) && !float.IsNaN(value.Y)) Transform.Position = new(value, Transform.Position.Z);
        }
    }

    public float WorldPositionX { get => Transform.Position.X; set => Transform.Position = Transform.Position with { X = value }; }
    public float WorldPositionY { get => Transform.Position.Y; set => Transform.Position = Transform.Position with { Y = value }; }
    public float WorldPositionZ { get => Transform.Position.Z; set => Transform.Position = Transform.Position with { Z = value }; }
    public Vector3 WorldPosition3 => Transform.Position;

    public Vector2 LocalPosition { get => Transform.LocalPosition.Flat(); set => Transform.LocalPosition = new(value, Transform.LocalPosition.Z); }
    public float LocalPositionX { get => Transform.LocalPosition.X; set => Transform.LocalPosition = Transform.LocalPosition with { X = value }; }
    public float LocalPositionY { get => Transform.LocalPosition.Y; set => Transform.LocalPosition = Transform.LocalPosition with { Y = value }; }
    public float LocalPositionZ { get => Transform.LocalPosition.Z; set => Transform.LocalPosition = Transform.LocalPosition with { Z = value }; }
    public Vector3 LocalPosition3 => Transform.LocalPosition;

    public float LocalRotation { get => Transform.LocalAngles.Z; set => Transform.LocalAngles = Transform.LocalAngles with { Z = value }; }
    public float MirrorAngle { get => Transform.LocalAngles.Y; set => Transform.LocalAngles = Transform.LocalAngles with { Y = value }; }
    public float WorldRotation { get => Transform.Angles.Z; set => Transform.Angles = new(0, 0, value); }
    public Vector2 Scale { get => Transform.LocalScale.Flat(); set => Transform.LocalScale = new(value, Transform.LocalScale.Z); }

    public int NumOfChilds => Transform.Children.Count;
    public bool Active { get => Object.Active; set => Object.Active = value; }

    public float LocalToWorldX => Transform.ToWorld(LocalPosition3).X;
    public float LocalToWorldY => Transform.ToWorld(LocalPosition3).Y;
    public float WorldToLocalX => Transform.ToLocal(WorldPosition3).X;
    public float WorldToLocalY => Transform.ToLocal(WorldPosition3).Y;

    public Vector2 WorldToLocal(Vector2 pos) => Transform.ToLocal(new(pos, 0)).Flat();

    public bool Fill<T>([NotNullWhen(true)] out T? found) where T : class => (found = Object.First<T>()) != null;

    /// <summary>Its own part comes before those of whoever sits in it.</summary>
    public bool FillFromCildren<T>([NotNullWhen(true)] out T? found) where T : class => (found = Object.FirstOwn<T>()) != null;

    public bool FillFromParent<T>([NotNullWhen(true)] out T? found) where T : class => (found = Object.FirstAbove<T>()) != null;

    /// <summary>Swings about a point until its own rotation is the given one, if its parent is not turned.</summary>
    public void RotateAround(Vector2 pivot, float angle) => Transform.TurnAbout(new(pivot, WorldPositionZ), angle - LocalRotation);

    public void SetCollider(bool en)
    {
        if (Fill<Collider>(out var collider)) collider.Enabled = en;
    }

    public void SetColliders(bool en) => SetColliders(en, static _ => true);

    public void SetColliders(bool en, Predicate<Collider> shouldSet)
    {
        for (var i = 0; i < Object.PartCount; i++)
            if (Object.Part(i) is Collider collider && shouldSet(collider)) collider.Enabled = en;
    }

    public static explicit operator WFIdentifier?(WFBehaviour behaviour) => WFUtilities.GetIdentifier(behaviour);
    public static explicit operator int(WFBehaviour behaviour) => WFUtilities.GetIdentifier(behaviour)?.ID ?? 0;

    /// <summary>
    /// Takes the object out of play: fingers and sockets let go of it, and the pool decides whether it is reset,
    /// sent home or removed.
    /// </summary>
    public void DestroyMe()
    {
        if (Fill<WFDraggableObject>(out var draggable)) draggable.LeavePlay();
        WFUtilities.FreeTransform(Object);
        Transform.LocalScale = Vector3.One;
        OnDestroyEvent?.Invoke(this);
        WFPoolManager.Instance?.DestroyObject(this);
    }
}
