namespace Wrenfold.Custom.Cinema;

/// <summary>One of the drinks of the foyer: a tap on its button fills the cup below.</summary>
public sealed class WFCCinemaWaterFiller : DrinkDispenser
{
    /// <summary>Shows its states "on" and "off".</summary>
    public AnimatorComponent? anim;

    protected override float SpillTime => 1;

    protected override void ShowRunning(bool on) => anim.Live()?.Play(on ? "on" : "off", 0);
}
