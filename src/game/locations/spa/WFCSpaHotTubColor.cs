namespace Wrenfold.Custom;

/// <summary>The place over a tub where a bottle empties itself, as soon as a finger brings it there. Its colour is then that of the bubbles.</summary>
public sealed class WFCSpaHotTubColor : WFBehaviour
{
    const float AfterPour = 3, AfterCancel = 2;
    const int Puff = 14;

    public SoundClip? pouringSound;

    /// <summary>What takes the colour, beside the effect.</summary>
    public RObject[] bubbles = [];
    public WFEInstantiateParticleSystem? part;

    /// <summary>From where to where a table stands, measured from here. A bottle pours beside it.</summary>
    public Vector2 leftTableLimits, rightTableLimits;
    public Color blue = Color.Parse("#5577FF"), green = Color.Parse("#00BB11"), yellow = Color.Parse("#E3BD00"), red = Color.Parse("#FC0333");

    readonly WorkLock cooling;
    OwnedSound? pouring;
    WFDraggableObject? drag;
    WFEObjectAnimation? pour;

    public WFCSpaHotTubColor() => cooling = new(this);

    protected override void Started()
    {
        pouring = new(this, pouringSound, loop: true);
        SaveCare.Of(this).Settle(() => End(0)).Refresh(_ => TakeUpColour());
        if (Object.First<WFSocket>() is not { } socket) return;
        Sockets.HearOver(this, socket, enter: Pour, drop: PutDown);
        AtEnd(() => End(0));
    }

    /// <summary>The sprites have kept it over night.</summary>
    void TakeUpColour()
    {
        if (bubbles is [var first, ..] && first.Target?.First<SpriteDisplay>() is { } shown && part.Live()?.particleSys.Live() is { } effect) effect.StartColor = shown.Color;
    }

    void Pour(object sender, WFDraggableObject bottle, Vector2 position)
    {
        if (drag.Live() != null || cooling.Busy || bottle.Object.FirstBelow<WFEObjectAnimation>() is not { } frames) return;
        (drag, pour) = (bottle, frames);
        bottle.OnPointerUp += LetGo;
        pouring!.Play();
        bottle.lockPosition = true;
        var x = bottle.WorldPositionX - WorldPositionX;
        if (IsInside(x, leftTableLimits) || IsInside(x, rightTableLimits)) x += Chance.Int(0, 2) == 0 ? -1 : 1;
        bottle.WorldPosition = WorldPosition + new Vector2(x, 0);
        frames.onEndAnimReached += Poured;
        frames.Rewind();
        frames.PlayTheAnimation();
    }

    /// <summary>All come down at the foot of the tub, where the last one would hide the others.</summary>
    static void PutDown(object sender, WFDraggableObject bottle, Vector2 position) => bottle.RollAside();

    static bool IsInside(float x, Vector2 limits) => x > limits.X && x < limits.Y;

    void Poured(object sender)
    {
        if (ColourOf(drag!.Name) is { } colour) ChangeColor(colour);
        End(AfterPour);
        // A tub that is off stays so, and only bubbles up.
        if (part.Live()?.particleSys.Live() is { IsEmitting: false } bubbles) bubbles.Emit(Puff);
    }

    void LetGo(object sender, Vector2 position) => End(AfterCancel);

    void End(float rest)
    {
        if (pour.Live() is { } frames)
        {
            frames.onEndAnimReached -= Poured;
            frames.StandStill();
        }
        if (drag.Live() is { } bottle)
        {
            bottle.OnPointerUp -= LetGo;
            bottle.lockPosition = false;
        }
        (drag, pour) = (null, null);
        pouring!.Stop();
        if (rest > 0) cooling.For(rest);
    }

    Color? ColourOf(string name)
    {
        foreach (var (word, colour) in new[] { ("blue", blue), ("green", green), ("yellow", yellow), ("red", red) })
            if (name.Contains(word, StringComparison.OrdinalIgnoreCase)) return colour;
        return null;
    }

    public void ChangeColor(Color colour)
    {
        if (part.Live()?.particleSys.Live() is { } effect) effect.StartColor = colour;
        foreach (var one in bubbles)
            if (one.Target?.First<SpriteDisplay>() is { } shown) shown.Color = colour;
    }
}
