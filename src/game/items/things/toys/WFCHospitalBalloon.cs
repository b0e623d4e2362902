namespace Wrenfold.Custom.Hospital;

/// <summary>
/// A balloon. Flat it is a thing like others. Full it rises out of every hand that lets it go and hangs under the ceiling, also
/// the next morning; where there is only sky it flies off.
/// </summary>
public sealed class WFCHospitalBalloon : WFBehaviour
{
    const float Ceiling = 7.55f, Height = 1.1f, SkyHeight = 9.2f;
    const float Gravity = 9.81f, MostSpeed = 1.7f, Aside = 2.6f, Edge = 0.8f;

    /// <summary>Before furniture and people.</summary>
    const int InFront = 30000;

    /// <summary>From the hand along the string to the knot, away from the head.</summary>
    static readonly Vector2 toKnot = new(0.57f, 1.4f);
    const float Tilt = 22;

    static readonly Vector2 limp = new(0.3f, 0.36f);

    public Transform? skin;

    /// <summary>Hangs from it when it is full.</summary>
    public SceneObject? thread;
    public Color color = Color.White;

    /// <summary>1 when it is full.</summary>
    public float fullness;

    /// <summary>Its share of what weight would be.</summary>
    public float lift = 0.1f;

    WFDraggableObject? thing;
    float speed, goal, aim;

    public bool IsFlat => fullness < 1;

    /// <summary>One that can be blown up.</summary>
    public static bool IsFlatOne(WFDraggableObject thing) => thing.Object.First<WFEDataHolder>() is { ints: 1 } && thing.Object.First<WFCHospitalBalloon>() is { IsFlat: true };

    /// <summary>It belongs to another floor from then on, and stays where it is.</summary>
    public static void GiveTo(WFPlacementCollider floor, WFDraggableObject balloon)
    {
        WFUtilities.SetParent(balloon.Object, floor.Object);
        balloon.CurrentPlacementParent = floor;
    }

    protected override void Started()
    {
        if (!Fill(out thing)) return;
        Show();
        SaveCare.Of(this).Settle(Arrive);
        // It comes out of its box anew.
        Things.Hear(this, thing, gone: _ => Blow(0));
    }

    /// <summary>It may swell a little beyond its size before it settles.</summary>
    public void Blow(float share)
    {
        fullness = MathF.Min(share, 0.99f);
        Show(share);
    }

    /// <summary>Full, and on its way as soon as nothing holds it.</summary>
    public void SetFree(float lift)
    {
        (fullness, this.lift) = (1, lift);
        Show();
    }

    void Show() => Show(fullness);

    void Show(float share)
    {
        if (skin.Live() is { } rubber)
        {
            rubber.LocalScale = (limp + (Vector2.One - limp) * share).At(1);
            var light = 0.85f + 0.15f * Math.Clamp(share, 0, 1);
            if (rubber.Object.First<SpriteDisplay>() is { } picture) picture.Color = new(color.R * light, color.G * light, color.B * light);
        }
        if (thread.Live() is { } line) line.Active = !IsFlat;
        if (thing.Live() is not { } held) return;
        foreach (var tag in held.socketTags)
        {
            var side = tag.socketTag.name switch { @"Default\CharLeftHand" => 1, @"Default\CharRightHand" => -1, _ => 0 };
            if (side != 0) (tag.offset, tag.rotate) = IsFlat ? default : (toKnot with { X = side * toKnot.X }, -side * Tilt);
        }
    }

    protected override void Frame()
    {
        if (IsFlat || thing.Live() is not { } balloon) return;
        if (balloon.IsMoving || balloon.HaveASocketParent())
        {
            speed = 0;
            return;
        }
        // Whoever let go of it, or wakes it up in the morning, makes it fall.
        if (speed == 0 && !(balloon.Physics.Kinematic && balloon.WorldPositionY == goal)) Begin(balloon);
        if (speed > 0) Rise(balloon);
    }

    void Begin(WFDraggableObject balloon)
    {
        balloon.Physics.Kinematic = true;
        balloon.UpdateSorting(InFront, SpriteLayer.S_INTERACTIVE);
        balloon.LocalRotation = 0;
        goal = WFCBalloonDestroy.IsOver(balloon.WorldPositionX) ? SkyHeight : Ceiling - Height;
        // Many from one place spread under the ceiling, each to its own side.
        var side = MathF.Abs((int)balloon % 97) / 48 - 1;
        aim = balloon.WorldPositionX + side * Math.Clamp(goal - balloon.WorldPositionY, 0, Aside);
        if (WFGeneralGameManager.Instance?.RoomNear(balloon.WorldPositionX) is { } room)
        {
            aim = Math.Clamp(aim, room.leftLimit + Edge, room.rightLimit - Edge);
            // Whatever it was let go above may drive off.
            if (room.room.Live()?.SaveHierarchy.Live() is { } things) WFUtilities.SetParent(balloon.Object, things);
            balloon.CurrentPlacementParent = null;
        }
        speed = 0.01f;
    }

    void Rise(WFDraggableObject balloon)
    {
        speed = MathF.Min(MostSpeed, speed + Gravity * lift * Clock.FrameTime);
        var (place, left) = (balloon.WorldPosition, MathF.Abs(goal - balloon.WorldPositionY));
        var step = speed * Clock.FrameTime;
        if (step >= left) Arrive();
        else balloon.WorldPosition = new(place.X + (aim - place.X) * step / left, place.Y + MathF.Sign(goal - place.Y) * step);
    }

    void Arrive()
    {
        if (speed == 0 || thing.Live() is not { } balloon) return;
        speed = 0;
        balloon.WorldPosition = new(aim, goal);
        goal = balloon.WorldPositionY;
    }
}
