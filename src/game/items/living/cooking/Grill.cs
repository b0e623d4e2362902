namespace Wrenfold.Custom;

/// <summary>What all grills have in common: a press lights their coals, which glow one after another under smoke, or puts them out.</summary>
public abstract class Grill : WFBehaviour
{
    const float GlowTime = 4, CoolTime = 2, GrowingTime = 1;

    public bool isOn;

    /// <summary>The fire.</summary>
    public SoundClip? loopSound;

    readonly OneRun glow;
    OwnedSound? fire;

    protected Grill() => glow = new(this);

    /// <summary>In the order in which they glow.</summary>
    protected abstract IReadOnlyList<SpriteDisplay?> Coals { get; }

    protected abstract WFEInstantiateParticleSystem? Smoke { get; }

    /// <summary>For the start, when everything is known: it burns if it did when it was left.</summary>
    protected void ShowHeat()
    {
        fire = new(this, loopSound, loop: true);
        foreach (var coal in Coals)
            if (coal.Live() is { } picture) picture.Color = Color.White with { A = 0 };
        if (isOn) TurnOnTheHeat(true);
    }

    protected void Switch()
    {
        isOn = !isOn;
        TurnOnTheHeat(isOn);
    }

    protected virtual void TurnOnTheHeat(bool state)
    {
        PlayLoopSound(state);
        Smoke.Live()?.Set(state);
        glow.Start(state ? StartAnimation(GlowTime) : StopAnimation(CoolTime));
    }

    void PlayLoopSound(bool state) => fire!.Set(state);

    Steps StartAnimation(float step)
    {
        for (var i = 0; Coals.Count > 0; i = (i + 1) % Coals.Count)
        {
            FadeCoal(Coals[i], step, fadeAway: false);
            yield return step;
            FadeCoal(Coals[i], step, fadeAway: true);
        }
    }

    Steps StopAnimation(float step)
    {
        foreach (var coal in Coals) FadeCoal(coal, step, fadeAway: true);
        yield return Wait.Frame;
    }

    void FadeCoal(SpriteDisplay? coal, float duration, bool fadeAway) => glow.Start(FadeImage(coal, duration, fadeAway), WhileRunning.Beside);

    /// <summary>It comes in the first second, and goes in the last one.</summary>
    static Steps FadeImage(SpriteDisplay? coal, float duration, bool fadeAway)
    {
        for (var left = duration; left > -Clock.FrameTime && coal.Live() is { } picture; left -= Clock.FrameTime)
        {
            picture.Color = Color.White with { A = Math.Clamp(fadeAway ? left : duration - left, 0, 1) };
            yield return Wait.Frame;
        }
    }

    /// <summary>What has just come into play grows before it is cooked.</summary>
    protected static bool HasGrown(WFEFoodItem food) => food.GetObject<WFDraggableObject>()?.Sprites is { } look && Vector2.DistanceSquared(look.Scale, Vector2.One) < 1e-10f;

    protected static Steps WaitForFoodItemToSpawn(WFEFoodItem food)
    {
        yield return GrowingTime;
        while (food.Live() != null && !HasGrown(food)) yield return Wait.Frame;
    }
}
