namespace Wrenfold.Custom;

/// <summary>
/// A cave wall to draw on. Where a chalk is held, one of its drawings appears; the wall keeps the latest few of each chalk,
/// and older ones fade.
/// </summary>
public sealed class WFCMuseumCaveDrawing : WFBehaviour
{
    /// <summary>How many places the drawings of a chalk have, and how much of one comes or goes in a second.</summary>
    const int Slots = 5;
    const float DrawSpeed = 1, FadeSpeed = 0.8f;
    const float WiggleSpeed = 15, Wiggle = 200;

    static readonly Vector2 reach = new(1.2f, 0.7f);

    /// <summary>By chalk: what has its drawings below it, and its sound.</summary>
    public SceneObject[] pools = [];
    public SoundClip?[] audioo = [];

    (SpriteDisplay Picture, Fade Fade)[][] pool = [];
    OwnedSound[] sounds = [];
    WFHovering? hover;
    ParticleEffect? ps;
    SpriteDisplay? drawing;
    WFDraggableObject? chalk;
    Vector2 chalkPos;
    int chalkIndex, poolIndex;

    protected override void Started()
    {
        pool = [.. pools.Select(kind => kind.AllBelow<SpriteDisplay>().ConvertAll(picture => (picture, new Fade(this))).ToArray())];
        sounds = [.. audioo.Select(clip => new OwnedSound(this, clip, loop: true))];
        ps = Object.FirstBelow<ParticleEffect>();
        if (Fill(out hover)) Sockets.HearOver(this, hover, hold: OnHoldOverRegion);
    }

    void OnHoldOverRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (draggable.Object.First<WFEDataHolder>() is not { strings: "museum_chalk" } data || data.ints >= pool.Length) return;
        (chalk, chalkIndex) = (draggable, data.ints);
        chalkPos = Vector2.Clamp(position, WorldPosition - reach, WorldPosition + reach);
    }

    protected override void Frame()
    {
        if (chalk.Live() is not { } held)
        {
            Lift();
            return;
        }
        // It counts for one frame, unless the wall hears of it again.
        chalk = null;
        if (drawing.Live() is not { } picture) Begin();
        else
        {
            picture.Color = picture.Color with { A = MathF.Min(1, picture.Color.A + DrawSpeed * Clock.FrameTime) };
            if (held.Sprites is { } look) look.LocalRotation += MathF.Sin(Clock.Now * WiggleSpeed) * Wiggle * Clock.FrameTime;
            if (picture.Color.A == 1) drawing = null;
        }
        var next = (poolIndex + 1) % Slots;
        if (next < pool[chalkIndex].Length && pool[chalkIndex][next] is { Picture.Color.A: > 0, Fade.IsRunning: false } oldest) oldest.Fade.To(0, FadeSpeed, oldest.Picture.Object);
    }

    void Begin()
    {
        var slot = Array.FindIndex(pool[chalkIndex], static one => one.Picture.Color.A == 0);
        if (slot < 0) return;
        poolIndex = slot;
        drawing = pool[chalkIndex][slot].Picture;
        pool[chalkIndex][slot].Fade.Stop();
        drawing.Color = Color.White.Faded(0.01f);
        drawing.Transform.Position = chalkPos.At(drawing.Transform.Position.Z);
        if (ps.Live() is { } dust)
        {
            dust.Transform.Position = chalkPos.At(dust.Transform.Position.Z);
            dust.Play();
        }
        if (chalkIndex < sounds.Length) sounds[chalkIndex].Set(true);
    }

    void Lift()
    {
        drawing = null;
        foreach (var sound in sounds) sound.Set(false);
    }
}
