namespace Wrenfold.Custom.FarmHouse;

/// <summary>Fills the jar that stands below the honey gauge, as far as there is honey.</summary>
public sealed class WFCFarmHouseHoneySocket : WFBehaviour
{
    const float StepTime = 0.2f;

    /// <summary>The honey in the gauge, scaled in height.</summary>
    public Transform? bar;
    public WFSocket? socket;
    public WFClickableObject? click;

    /// <summary>How many portions the gauge holds.</summary>
    public int most = 5;

    /// <summary>How many levels a jar has. Whoever eats of it lowers them again.</summary>
    public int spriteLastIndex = 5;
    public SoundClip? pourHoney;

    /// <summary>Portions.</summary>
    public int counter;

    /// <summary>What the press found in the gauge, and is still to run.</summary>
    int portions;
    readonly OneRun filling;
    readonly WorkLock work;

    public WFCFarmHouseHoneySocket() => (filling, work) = (new(this), new(this));

    protected override void Started()
    {
        ShowHoney();
        Taps.Hear(this, click, Fill);
        SaveCare.Of(this).Settle(() =>
        {
            if (!filling.IsRunning) return;
            filling.Stop();
            while (PourOne()) { }
            work.Release();
        });
    }

    /// <summary>The bees are home.</summary>
    public void AddHoney()
    {
        counter = Math.Min(counter + 2, most);
        ShowHoney();
    }

    void ShowHoney()
    {
        if (bar.Live() is { } gauge) gauge.LocalScale = new(1, (float)counter / most, 1);
    }

    void Fill()
    {
        if (filling.IsRunning || socket.Live()?.FirstChild.Live() is not { } jar) return;
        WFSoundManager.Instance?.Play(pourHoney);
        portions = counter;
        work.Take(jar.Physics.DraggableCollider);
        filling.Start(FillJar());
    }

    Steps FillJar()
    {
        while (PourOne()) yield return StepTime;
        work.Release();
    }

    bool PourOne()
    {
        if (portions == 0 || socket.Live()?.FirstChild.Live()?.Object.First<WFEFoodItem>() is not { } jar || jar.currentState >= spriteLastIndex - 1) return false;
        jar.currentState++;
        jar.UpdateSprite();
        portions--;
        counter--;
        ShowHoney();
        return true;
    }
}
