namespace Wrenfold.Extensions;

/// <summary>A bowl of water. Held at a mouth, it is drunk from; put down empty, it fills by itself.</summary>
public sealed class WFEPetWaterBowl : WFEBottle
{
    const float Patience = 2, Step = 0.01f;

    /// <summary>The splashes of whoever drinks.</summary>
    [Unsaved] public ParticleEffect? drinkPS;
    public WFEInstantiateParticleSystem? drinkPSInstantiator;

    /// <summary>It fills by itself just now.</summary>
    [Unsaved] bool isFilling;

    protected override void Started()
    {
        base.Started();
        drinkPS = drinkPSInstantiator.Live()?.particleSys;
        if (wfo.Live() is { } bowl)
        {
            bowl.OnOverHoverExit += EndSplashes;
            AtEnd(() => bowl.OnOverHoverExit -= EndSplashes);
        }
        SaveCare.Of(this).Settle(EndRefill);
    }

    void EndSplashes(object sender, WFHovering hover) => drinkPS.Live()?.Stop();

    public override void Drink()
    {
        if (IsEmpty) return;
        base.Drink();
        if (drinkPS.Live() is { IsEmitting: false } splashes) splashes.Play();
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        base.OnPointerUp(sender, position);
        if (IsEmpty && autoRefill && !isFilling) Run(refill());
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        isFilling = false;
    }

    void EndRefill()
    {
        if (isFilling) Raise(maxScale);
    }

    public Steps refill()
    {
        isFilling = true;
        yield return Patience;
        while (!IsFilled)
        {
            Raise(Step);
            yield return Step;
        }
        isFilling = false;
    }
}
