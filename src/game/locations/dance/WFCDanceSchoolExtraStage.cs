namespace Wrenfold.Custom;

/// <summary>A stage with an entrance: it sinks slowly out of the dark, in a spot of light that comes down with it.</summary>
public abstract class WFCDanceSchoolExtraStage : Behaviour
{
    const float Entrance = 10, Height = 8, Darkening = 1, Darkness = 0.7f;

    /// <summary>How high the mask hangs at the end of the entrance.</summary>
    public float maskY;

    /// <summary>Darkens the room, except for what the stage needs.</summary>
    public RObject rmask = new();

    /// <summary>What sparkles on the way.</summary>
    public RObject[] particles = [];

    WFCDanceSchoolMoveStage? _stageLever;
    float? maskTop;

    WFCDanceSchoolMoveStage? stageLever => _stageLever.Live() ?? (_stageLever = Object.First<WFCDanceSchoolMoveStage>());

    /// <summary>For whatever calls for the entrance.</summary>
    public void Present()
    {
        ResetPlatform();
        ShowPlatform();
    }

    public void ResetPlatform()
    {
        HidePlatform();
        stageLever?.Hide(Height);
        if (rmask.Target is not { } mask) return;
        Glide.Stop(this, mask);
        maskTop ??= mask.Transform.LocalPosition.Y;
        mask.Transform.LocalPosition = mask.Transform.LocalPosition with { Y = maskTop.Value };
    }

    public virtual void ShowPlatform()
    {
        StartParticles();
        // Two darks would make a night in which nobody sees either stage.
        foreach (var other in Scenes.All<WFCDanceSchoolExtraStage>())
            if (other != this) other.Brighten();
        if (rmask.Target is { } mask)
        {
            Glide.Alpha(this, mask, Darkness, Darkening, Ease.Linear);
            Glide.LocalPlace(this, mask, new(mask.Transform.LocalPosition.X, maskY), Entrance, Ease.Linear);
        }
        stageLever?.Enter(Entrance);
    }

    public virtual void HidePlatform() => StopParticles();

    /// <summary>The stage has come to rest, however it moved.</summary>
    public void ActivateBoxcol()
    {
        HidePlatform();
        Brighten();
    }

    void Brighten()
    {
        if (rmask.Target is { } mask) Glide.Alpha(this, mask, 0, Darkening, Ease.Linear);
    }

    public virtual void HandleAfterLoad()
    {
        HidePlatform();
        Glide.Stop(this);
        if (rmask.Target is { } mask) Fade.Set(mask, 0);
    }

    public void StartParticles() => Sparkle(true);

    public void StopParticles() => Sparkle(false);

    void Sparkle(bool on)
    {
        foreach (var one in particles)
        {
            foreach (var effect in one.Target?.AllBelow<ParticleEffect>() ?? [])
                if (on) effect.Play();
                else effect.Stop();
        }
    }
}
