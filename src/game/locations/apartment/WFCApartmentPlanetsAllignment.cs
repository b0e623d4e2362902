namespace Wrenfold.Custom.Apartment;

/// <summary>Four planets on sticks that go up and down with each press. They wake up when all are lined up, and doze off again.</summary>
public sealed class WFCApartmentPlanetsAllignment : WFBehaviour
{
    const float OutOfLine = 0.4f, SlideTime = 0.5f;

    [Record]
    public sealed class Planets
    {
        /// <summary>What a finger presses, and what moves then.</summary>
        public RComponent clickable = new();
        public RObject stick = new();

        /// <summary>As content places it: at height 0 it is in line.</summary>
        public bool isAligned;
    }

    public SoundClip? allignedSound;
    public Planets planets1 = new(), planets2 = new(), planets3 = new(), planets4 = new();
    [Unsaved] public WFEClickObjectAnimation? animationController;
    public bool allAligned;

    protected override void Started()
    {
        Fill(out animationController);
        foreach (var planet in (ReadOnlySpan<Planets>)[planets1, planets2, planets3, planets4]) Taps.Hear(this, planet.clickable.GetTarget<IInput>(), () => Slide(planet));
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void Slide(Planets planet)
    {
        planet.isAligned = !planet.isAligned;
        if (planet.stick.Target is { } stick) Glide.LocalPlace(this, stick, new(stick.Transform.LocalPosition.X, planet.isAligned ? 0 : OutOfLine), SlideTime);
        CheckAllignment();
    }

    void CheckAllignment()
    {
        var isLine = planets1.isAligned && planets2.isAligned && planets3.isAligned && planets4.isAligned;
        if (!isLine && !allAligned) return;
        allAligned = isLine;
        // Always from asleep: turned round halfway, frames would run on and be the wrong way round for good.
        animationController.Live()?.StandStill();
        if (!isLine) return;
        animationController.Live()?.PlayAnimation(true);
        WFSoundManager.Instance?.Play(allignedSound, is3D: true, target: Transform);
    }
}
