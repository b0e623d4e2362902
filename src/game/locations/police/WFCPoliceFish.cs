namespace Wrenfold.Custom.Police;

/// <summary>Swims from wall to wall. A tap makes it hurry, another one calms it down.</summary>
public sealed class WFCPoliceFish : WFBehaviour
{
    const float Left = -1.086f, Right = 1.092f;

    public WFClickableObject? clickable;

    /// <summary>Units in a second.</summary>
    public float slowSpeed, fastSpeed;
    public bool fast;

    float pace = 0.2f;

    protected override void Started()
    {
        Taps.Hear(this, clickable, Pressed);
        SaveCare.Of(this).Settle(Rest).Resume(Swim);
        Swim();
    }

    void Swim()
    {
        if (Scale.X == 1) FishLeft();
        else FishRight();
    }

    void FishLeft() => Swim(1, Left, FishRight);

    void FishRight() => Swim(-1, Right, FishLeft);

    void Swim(float side, float to, Action then)
    {
        Scale = new(side, 1);
        Glide.LocalPlace(this, Object, new(to, LocalPositionY), speed: pace, ease: Ease.InSine, then: then);
    }

    /// <summary>Each day it begins its way anew.</summary>
    void Rest()
    {
        Glide.Stop(this);
        LocalPositionX = Scale.X == 1 ? Right : Left;
    }

    void Pressed()
    {
        fast = !fast;
        pace = fast ? fastSpeed : slowSpeed;
        Swim();
    }
}
