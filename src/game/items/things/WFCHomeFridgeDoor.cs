namespace Wrenfold.Custom.Home;

/// <summary>Beside the picture of a door in full swing, which shows once on the way to either side: there the magnets come and go.</summary>
public class WFCHomeFridgeDoor : WFBehaviour
{
    public WFCHomeFridgeMagnets? magnetScript;

    /// <summary>Turns over with every swing.</summary>
    public bool open;

    protected override void SwitchedOn()
    {
        Log.Info($"magnet open= {open}", this);
        open = !open;
        if (open) magnetScript.Live()?.ScaleDown();
        else magnetScript.Live()?.Activate(true);
    }

    protected override void Started()
    {
        if (open)
        {
            magnetScript.Live()?.Activate(false);
            magnetScript.Live()?.ScaleDown();
        }
        else
        {
            magnetScript.Live()?.ScaleUp();
            magnetScript.Live()?.Activate(true);
        }
        SaveCare.Of(this).Settle(ForgetSwing).Resume(ForgetSwing);
    }

    /// <summary>A door that swings overnight is switched on again in the morning, and turns this over a second time.</summary>
    void ForgetSwing()
    {
        if (Object.IsShown) open = !open;
    }

    protected override void SwitchedOff()
    {
        if (open) magnetScript.Live()?.Activate(false);
        else magnetScript.Live()?.ScaleUp();
    }
}
