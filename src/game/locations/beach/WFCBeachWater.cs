namespace Wrenfold.Custom;

/// <summary>The open sea: whatever lands on it splashes, sinks a little, comes up again and floats in a ripple of its own.</summary>
public sealed class WFCBeachWater : WFBehaviour
{
    /// <summary>How much of a thing is under water, as shares of its height.</summary>
    const float Deepest = 0.75f, Afloat = 0.5f;

    const float Haste = 2, Rise = 2, RippleMargin = 0.2f;

    public SceneObject? waterEffectsContainer;

    /// <summary>The ripple around one thing. It becomes as wide as that.</summary>
    public SceneObject? wave;
    public SoundClip? splashSound;

    readonly Dictionary<WFDraggableObject, SceneObject?> waves = [];
    WFPlacementCollider? placementCollider;

    protected override void Started()
    {
        if (!Fill(out placementCollider)) return;
        placementCollider.OnCollision += HandleCollision;
        AtEnd(() => placementCollider.OnCollision -= HandleCollision);
        // What floats from the outset is measured first.
        SaveCare.Of(this).Settle(Calm).Resume(FindFloating).Refresh(_ => FindFloating(), delay: 0.1f);
    }

    void HandleCollision(object sender, Contact collision)
    {
        if (collision.Object.First<WFDraggableObject>() is not { } thing) return;
        WFSoundManager.Instance?.Play(splashSound);
        thing.RestOn(placementCollider!);
        MoveTo(thing, Deepest, new() { Speed = Haste * SeenOf(thing).height, Ease = Ease.OutCircular, Then = () => Float(thing) });
        AddWaterEffect(thing);
    }

    /// <summary>Comes up from wherever it is, and stays on the water.</summary>
    internal void Float(WFDraggableObject thing)
    {
        thing.RestOn(placementCollider!);
        MoveTo(thing, Afloat, new() { Time = Rise, Ease = Ease.OutElastic });
        AddWaterEffect(thing);
    }

    /// <summary>Within the sea, so that whoever has to wait in the tray meanwhile is not lifted out of that.</summary>
    void MoveTo(WFDraggableObject thing, float share, TweenPlan plan) =>
        Tweens.MoveTo(thing.Object, plan with { Y = thing.LocalPositionY + PlaceOf(thing, share) - thing.WorldPositionY, Local = true, Owner = this });

    /// <summary>The height in the world at which a share of it is under water.</summary>
    float PlaceOf(WFDraggableObject thing, float share)
    {
        var seen = SeenOf(thing);
        return thing.WorldPositionY + WorldPositionY - seen.yMin - share * seen.height;
    }

    static Rectangle SeenOf(WFDraggableObject thing) => WFUtilities.CalculateBoundsFromRenderers(thing.Object, thing.Physics.customBounds);

    void AddWaterEffect(WFDraggableObject thing)
    {
        if (waves.ContainsKey(thing)) return;
        thing.OnPointerDown += Leave;
        thing.OnDestroyEvent += Vanish;
        var ripple = waves[thing] = wave.Live()?.Copy(new(thing.WorldPositionX, WorldPositionY, 0), default, waterEffectsContainer);
        if (ripple == null) return;
        ripple.NeverSaved = true;
        if (ripple.First<SpriteDisplay>() is { } picture) picture.Size = picture.Size with { X = WFUtilities.CalculateBoundsFromRenderers(thing.Object).width + RippleMargin };
    }

    void RemoveWaterEffect(WFDraggableObject thing)
    {
        if (!waves.Remove(thing, out var ripple)) return;
        Glide.Stop(this, thing.Object);
        thing.OnPointerDown -= Leave;
        thing.OnDestroyEvent -= Vanish;
        ripple.Live()?.Remove();
    }

    void Vanish(object sender) => RemoveWaterEffect((WFDraggableObject)sender);

    void Leave(object sender, Vector2 position)
    {
        var thing = (WFDraggableObject)sender;
        RemoveWaterEffect(thing);
        thing.OnPointerUp -= ComeBack;
        thing.OnPointerUp += ComeBack;
    }

    /// <summary>What was only touched floats on.</summary>
    void ComeBack(object sender, Vector2 position)
    {
        var thing = (WFDraggableObject)sender;
        thing.OnPointerUp -= ComeBack;
        if (!thing.HasMovedOn && !thing.HaveASocketParent()) Float(thing);
    }

    /// <summary>Everything is where it will float, and no save keeps a ripple.</summary>
    void Calm()
    {
        foreach (var thing in waves.Keys.ToArray())
        {
            RemoveWaterEffect(thing);
            thing.WorldPositionY = PlaceOf(thing, Afloat);
        }
    }

    void FindFloating()
    {
        foreach (var child in Transform.Children)
        {
            // One that still falls lands in its own time.
            if (child.Object.First<WFDraggableObject>() is not { IsMoving: false, Physics.Kinematic: true } thing) continue;
            thing.WorldPositionY = PlaceOf(thing, Afloat);
            AddWaterEffect(thing);
        }
    }
}
