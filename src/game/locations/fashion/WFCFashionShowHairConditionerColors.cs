namespace Wrenfold.Custom;

/// <summary>
/// The funnel of a machine that dyes hair. A bottle that is held over it tips and pours, and what it holds colours the machine
/// a moment later.
/// </summary>
public sealed class WFCFashionShowHairConditionerColors : WFBehaviour
{
    const float BottleTilt = -80, SpoutTilt = 60, Reach = 1.2f, RunTime = 1;

    /// <summary>By a word in the name of a bottle; the first one counts.</summary>
    static readonly (string Word, Color Colour)[] dyes = [("blue", Color.Parse("#07AEEE")), ("green", Color.Parse("#51CE54")), ("orange", Color.Parse("#FF9C43"))];

    /// <summary>The stream, with the states "Play" and "Default".</summary>
    public RObject liquidAnimation = new();

    /// <summary>What on the machine takes the colour.</summary>
    public RObject[] coloringSprites = [];
    public WFCFashionShowHairConditionerMachine? machine;
    public SoundClip? pouringSound;

    readonly OneRun colouring;
    OwnedSound? pouring;
    WFDraggableObject? drag;

    public WFCFashionShowHairConditionerColors() => colouring = new(this);

    protected override void Started()
    {
        pouring = new(this, pouringSound, loop: true);
        if (Object.First<WFSocket>() is not { } funnel) return;
        Sockets.HearOver(this, funnel, hold: Follow);
        AtEnd(StopPouring);
        SaveCare.Of(this).Settle(StopPouring);
    }

    static Color? ColourOf(WFDraggableObject bottle)
    {
        foreach (var (word, colour) in dyes)
            if (bottle.Name.Contains(word)) return colour;
        return null;
    }

    /// <summary>A bottle pours as long as its finger is at the funnel, and is taken along by one that goes on.</summary>
    void Follow(object sender, WFDraggableObject bottle, Vector2 position)
    {
        var way = Vector2.Abs(WorldPosition - position);
        if (MathF.Max(way.X, way.Y) <= Reach) Pour(bottle);
        else if (bottle == drag) StopPouring();
    }

    void Pour(WFDraggableObject bottle)
    {
        if (drag.Live() != null) return;
        drag = bottle;
        bottle.OnPointerUp += LetGo;
        if (ColourOf(bottle) is { } colour)
        {
            SetLiquidColor(colour);
            colouring.Start(ColourLater(colour));
        }
        pouring?.Play();
        bottle.lockPosition = true;
        bottle.WorldPosition = WorldPosition;
        Tilt(bottle, BottleTilt, SpoutTilt);
        PlayStream("Play");
    }

    /// <summary>The next bottle lies beside the first.</summary>
    void LetGo(object sender, Vector2 position)
    {
        var bottle = drag;
        StopPouring();
        bottle.Live()?.RollAside();
    }

    void StopPouring()
    {
        colouring.Stop();
        pouring?.Stop();
        PlayStream("Default");
        if (drag.Live() is not { } bottle) return;
        drag = null;
        bottle.OnPointerUp -= LetGo;
        bottle.lockPosition = false;
        Tilt(bottle, 0, 0);
    }

    static void Tilt(WFDraggableObject bottle, float angle, float spoutAngle)
    {
        bottle.LocalRotation = angle;
        if (bottle.Transform.Children is [{ Children: [_, var spout, ..] }, ..]) spout.LocalAngles = new(0, 0, spoutAngle);
    }

    void PlayStream(string state) => liquidAnimation.Target?.First<AnimatorComponent>()?.Play(state);

    void SetLiquidColor(Color colour)
    {
        if (liquidAnimation.Target?.FirstBelow<SpriteDisplay>(inactiveToo: true) is not { } stream) return;
        stream.Color = colour;
        machine.Live()?.InvSetHairColor();
    }

    Steps ColourLater(Color colour)
    {
        yield return RunTime;
        if (machine.Live()?.top.Target?.FirstBelow<WFEInstantiateParticleSystem>()?.particleSys.Live() is { } spray) spray.StartColor = colour;
        foreach (var part in coloringSprites)
            if (part.Target?.First<SpriteDisplay>() is { } display) display.Color = colour;
    }
}
