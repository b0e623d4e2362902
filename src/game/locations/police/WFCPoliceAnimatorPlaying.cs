namespace Wrenfold.Custom.Police;

/// <summary>Goes along with a pet on the slide: makes the sounds of each part, throws its hat off at the top, and lets it go at the end.</summary>
public sealed class WFCPoliceAnimatorPlaying : StateStep
{
    /// <summary>Where the tyre ends, where the hat flies off, and where the wood ends, as the seat goes.</summary>
    public float tireEnd = 3.113f, slidePos = 3.926059f, woodEnd = 7.78f;

    /// <summary>Seconds between two sounds of a part, and those before the first one of the slide.</summary>
    public float pauseTime = 0.9f, pauseTimeWood = 0.65f, pauseTimeSlide = 6, slideDelay = 3.5f;

    readonly WorkLock hatLock;
    float tireNextTime, woodNextTime, slideTime;
    WFSocket? slideSocket;
    WFEPetController? pet;
    WFCPoliceAnimatorSounds? sounds;

    public WFCPoliceAnimatorPlaying() => hatLock = new(this);

    WFSocket? PetHat => pet.Live()?.socketData.hat.Live();

    protected override void Entered(AnimatorComponent animator)
    {
        sounds = animator.Object.First<WFCPoliceAnimatorSounds>();
        slideSocket = animator.Object.FirstBelow<WFSocket>();
        pet = slideSocket.Live()?.FirstChild?.Object.First<WFEPetController>();
        (tireNextTime, woodNextTime, slideTime) = (Clock.Now, Clock.Now, Clock.Now + slideDelay);
        if (PetHat is { } hat) hatLock.Take(hat);
    }

    protected override void Updated(AnimatorComponent animator)
    {
        if (slideSocket.Live() is not { } seat || sounds.Live() is not { } heard) return;
        var x = seat.LocalPositionX;
        // Out of view the pet waits in the tray, and its hat would fall there.
        if (x > slidePos && PetHat is { Count: > 0 } hat && hat.Transform.IsWithin(seat.Transform)) hat.DiscardAll();
        Repeat(heard.Tire, x < tireEnd, ref tireNextTime, pauseTime);
        Repeat(heard.Wood, x >= tireEnd && x < woodEnd, ref woodNextTime, pauseTimeWood);
        if (Clock.Now > slideTime) Repeat(heard.Slide, true, ref slideTime, pauseTimeSlide);
    }

    static void Repeat(OwnedSound sound, bool isHere, ref float next, float pause)
    {
        if (!isHere) sound.Stop();
        else if (Clock.Now >= next)
        {
            next = Clock.Now + pause;
            sound.Play();
        }
    }

    protected override void Left(AnimatorComponent animator)
    {
        hatLock.Release();
        sounds.Live()?.Slide.Stop();
        if (slideSocket.Live() is not { Count: > 0 }) return;
        animator.Object.First<WFCPoliceSlide>()?.Land();
        // Now that the pet is off, with the effects of its own.
        animator.Object.FirstBelow<WFEInstantiateParticleSystem>()?.Play();
    }
}
