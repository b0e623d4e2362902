namespace Wrenfold.Extensions;

/// <summary>
/// A chalk or the sponge on the ledge of a blackboard. A tap makes it the one that draws, and it hops for joy; carried onto
/// the board it draws at once.
/// </summary>
public class WFEChalk : WFInteractive
{
    const float Hop = 0.15f, HopHeight = 0.15f, Swing = 30, SwingSpeed = 2.5f;

    public WFEBlackboard? board;
    public WFEBlackboard.Chalk chalk = new();
    public SoundClip? soundOnUseOnBlackboard;

    SpriteDisplay? sprite;
    Routine? hopping;

    /// <summary>A finger draws with it, instead of one on the board.</summary>
    internal bool IsCarried { get; private set; }

    internal SpriteDisplay? Sprite => sprite.Live() ?? (sprite = Object.FirstBelow<SpriteDisplay>());

    protected override void Started()
    {
        (chalk.obj, chalk.ogPos) = (this, LocalPosition3);
        if (board.Live() is { } mine && mine.mainChalk.obj == this) mine.mainChalk = chalk;
        SaveCare.Of(this).Settle(Land);
    }

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (board.Live() is not { } mine || !IsCarried && (mine.isDrawing || !mine.Reaches(position))) return;
        IsCarried = true;
        mine.mainChalk = chalk;
        mine.Draw(position);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (IsCarried)
        {
            IsCarried = false;
            board.Live()?.EndStroke();
            return;
        }
        if (board.Live() is not { isDrawing: false } mine) return;
        mine.mainChalk = chalk;
        Land();
        hopping = Run(Animate());
    }

    Steps Animate()
    {
        for (var time = 0f; time < 2 * Hop; time += Clock.FrameTime)
        {
            LocalPositionY = chalk.ogPos.Y + HopHeight * MathF.Sin(time / (2 * Hop) * MathF.PI);
            LocalRotation += Swing * MathF.Sin(SwingSpeed * time);
            yield return Wait.Frame;
        }
        Land();
    }

    /// <summary>A hop that goes on would pull it back to the ledge.</summary>
    internal void Land()
    {
        if (hopping == null) return;
        hopping.Stop();
        hopping = null;
        (Transform.LocalPosition, LocalRotation) = (chalk.ogPos, 0);
    }
}
