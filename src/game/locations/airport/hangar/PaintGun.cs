namespace Wrenfold.Custom.Airport;

/// <summary>Sprays wherever a finger holds it. A plane takes its colour bit by bit, and there is always a little paint left.</summary>
public sealed class PaintGun : WFInteractive
{
    /// <summary>Seconds from one colour to another, and the share of the tank that goes with it.</summary>
    const float PaintTime = 2, Use = 0.5f, LeastPaint = 0.3f;

    public Transform? nozzle;

    /// <summary>As high as the tank is full.</summary>
    public SpriteDisplay? paint;
    public WFEInstantiateParticleSystem? jet;
    public SoundClip? sound;

    protected override void Started()
    {
        var hiss = new OwnedSound(this, sound, loop: true);
        var onPlane = new HeldTool<PaintedPlane>(this, () => nozzle!.Position.Flat());
        onPlane.Enter(_ => Spray(true)).Hold(_ => Paint()).Leave(_ => Spray(false));

        void Spray(bool on)
        {
            hiss.Set(on);
            if (jet.Live()?.particleSys.Live() is not { } drops) return;
            (drops.StartColor, drops.StartColor2) = (paint!.Color, null);
            if (on) drops.Play();
            else drops.Stop();
        }
    }

    void Paint()
    {
        if (WFCAirportPlaneSkinSaver.Instance.Live() is not { } skin || skin.paintColor == paint!.Color) return;
        skin.paintColor = Towards(skin.paintColor, paint.Color, Clock.FrameTime / PaintTime);
        WFCAirportControlRoomPlaneManager.SetColor(skin.paintColor);
        var full = paint.Transform.LocalScale.Y;
        paint.Transform.LocalScale = new(1, MathF.Max(LeastPaint, full - Use * Clock.FrameTime / PaintTime), 1);
    }

    static Color Towards(Color from, Color to, float step)
    {
        return new(Part(from.R, to.R), Part(from.G, to.G), Part(from.B, to.B), 1);

        float Part(float one, float other) => one + Math.Clamp(other - one, -step, step);
    }
}
