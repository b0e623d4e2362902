namespace Wrenfold.Core;

/// <summary>The back key presses the button that this stands on, for as long as the button is there.</summary>
public sealed class PressedByBackKey : Behaviour
{
    readonly BackKey backKey;

    public PressedByBackKey() => backKey = new(this, Press);

    protected override void SwitchedOn() => backKey.IsTaken = true;

    protected override void SwitchedOff() => backKey.IsTaken = false;

    void Press()
    {
        for (var i = 0; i < Object.PartCount; i++)
            if (Object.Part(i) is ITakeClicks part) part.Clicked(default);
    }
}
