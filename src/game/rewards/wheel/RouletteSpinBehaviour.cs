namespace Wrenfold.Core;

/// <summary>Turns the wheel once, to a petal that chance and the weights choose.</summary>
public sealed class RouletteSpinBehaviour : Behaviour, ITakeClicks
{
    /// <summary>So long nobody taps the present away.</summary>
    const float Joy = 3;

    public RouletteManager? rouletteManager;
    public ButtonElement? spinButton, closeButton;
    public SceneObject? roulette;

    /// <summary>Whole turns of a spin, and its seconds.</summary>
    public int rouletteRotations = 5;
    public float rouletteRotationTime = 4;

    /// <summary>Degrees between two ticks.</summary>
    public float rouletteSoundRotationAngle = 15;
    public SoundSource? audioSource;

    /// <summary>How often each petal wins, compared with the others.</summary>
    public float[] pocketChances = [0, 8, 6, 2, 8, 4, 8, 2, 6, 4];

    /// <summary>While it turns, nobody leaves without the present.</summary>
    readonly BackKey backKey;
    float lastRotation, joyEnds;
    Routine? spin;

    public event Action? OnRouletteFinished;

    public RouletteSpinBehaviour() => backKey = new(this, static () => { }, order: 2);

    public float[] Percentages => [.. pocketChances.Select(chance => 100 * chance / pocketChances.Sum())];

    protected override void Started()
    {
        pocketChances[0] = 1;
        spinButton!.Usable = true;
        spinButton.Clicked += StartSpinning;
        AtEnd(() => spinButton.Clicked -= StartSpinning);
    }

    protected override void Removed() => spin?.Stop();

    public void StartSpinning()
    {
        spin?.Stop();
        spin = Run(Spin());
    }

    Steps Spin()
    {
        lastRotation = Angle;
        spinButton!.Clicked -= StartSpinning;
        closeButton!.Usable = false;
        backKey.IsTaken = true;
        RouletteAnimation();
        yield return rouletteRotationTime;
        spinButton.Object.Active = false;
        OnRouletteFinished?.Invoke();
        closeButton.Usable = true;
        joyEnds = Clock.Now + Joy;
        backKey.IsTaken = false;
    }

    /// <summary>A tap anywhere turns the wheel, and leaves when it has given its present: no small child is caught here.</summary>
    public void Clicked(Touch touch)
    {
        if (spinButton!.Object.Active) spinButton.Click();
        else if (Clock.Now > joyEnds) closeButton!.Click();
    }

    public void RouletteAnimation()
    {
        var index = GetRandomPocket();
        var turn = (rouletteManager!.RoulettePocketPositions[index].Angles.Z % 360 + 360) % 360;
        Tweens.RotateBy(roulette!, new()
        {
            Z = rouletteRotations - turn / 360, Time = rouletteRotationTime, Ease = Ease.InOutQuartic, Owner = this, Then = () => RewardSelected(index),
        });
        audioSource.Live()?.Play();
    }

    public void RewardSelected(int index) => rouletteManager!.RewardPlayer(index);

    public int GetRandomPocket()
    {
        var drawn = Chance.Float(0, pocketChances.Sum());
        var reached = 0f;
        for (var i = 0; i < pocketChances.Length; i++)
            if ((reached += pocketChances[i]) >= drawn) return i;
        return pocketChances.Length - 1;
    }

    float Angle => roulette!.Transform.Angles.Z;

    protected override void Frame()
    {
        if (Maths.AngleBetween(lastRotation, Angle) <= rouletteSoundRotationAngle) return;
        lastRotation = Angle;
        if (audioSource.Live() is { IsPlaying: false } tick) tick.Play();
    }
}
