/*
 * Winds every pane with one shared TwoPlaces, so both buttons toggle the same state and the panes
 * cannot drift apart. Each turn stores isDown and plays the matching sound.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>Windows that two buttons wind down and up together.</summary>
public sealed class WFCCarWindow : WFBehaviour
{
    const float Time = 0.25f;

    public WFClickableObject? click1, click2;

    /// <summary>Their frames. The first child of each is the glass.</summary>
    public Transform[] windows = [];
    public float upPos, downPos, speed = 1;
    public bool isDown;
    public SoundClip? soundUp, soundDown;

    protected override void Started()
    {
        // speed divides the quarter second, so 2 gives 0.125 s a way. Zero or less counts as 1,
        // which keeps the division valid.
        var panes = new TwoPlaces(this, isDown, Time / (speed > 0 ? speed : 1), turned: down =>
        {
            isDown = down;
            WFSoundManager.Instance?.Play(down ? soundDown : soundUp);
        }).Locks(click1.Live()?.EventCollider, click2.Live()?.EventCollider);
        foreach (var frame in windows)
        {
            // Frames that are gone or have no child are passed over, since the glass is read from
            // Children[0].
            if (frame.Live() is not { Children.Count: > 0 }) continue;
            var glass = frame.Children[0];
            panes.Slide(glass, new Vector2(0, upPos), new Vector2(0, downPos));
            if (glass.Object.First<SortGroup>() is { } group && glass.Object.First<SpriteDisplay>()?.Sprite is { } shape) group.Window = ClipWindow.Within(frame, shape);
        }
        foreach (var button in (WFClickableObject?[])[click1, click2]) Taps.Hear(this, button, panes.Toggle, TapMoment.Release);
    }
}
