/*
 * Keeps two positions apart: index is the picture on the small screen, chosen the backdrop on the
 * stage. The arrows move index alone, and Apply copies it to chosen. Each press redraws through
 * ShowAll and then lights its button's pressed picture for a moment.
 */
namespace Wrenfold.Custom;

/// <summary>A small theatre in which one chooses what the large one shows.</summary>
public sealed class WFCDanceSchoolBgMachine : WFBehaviour
{
    const float Pressed = 0.5f;

    public Sprite[] machineBGs = [];
    public RComponent machineBg = new();

    /// <summary>In the same order.</summary>
    public RObject[] stageBackdrops = [];
    public WFClickableObject? leftArrow, rightArrow, applyArrow;
    public RObject leftPressed = new(), rightPressed = new(), applyPressed = new();
    public int index;

    /// <summary>The one on the stage, which stays while the child looks at others.</summary>
    [Stored] int chosen;

    protected override void Started()
    {
        Taps.Hear(this, leftArrow, () => Browse(new Ring(machineBGs.Length).Previous(index), leftPressed));
        Taps.Hear(this, rightArrow, () => Browse(new Ring(machineBGs.Length).Next(index), rightPressed));
        Taps.Hear(this, applyArrow, Apply);
        RefWait.When(this, ShowAll, [machineBg, .. stageBackdrops]);
        SaveCare.Of(this).Settle(SetButtonsBack);
    }

    void ShowAll()
    {
        SetButtonsBack();
        if (machineBg.GetTarget<SpriteDisplay>() is { } screen && machineBGs.Length > 0) screen.Sprite = machineBGs[new Ring(machineBGs.Length).Keep(index)];
        // After browsing from 0 to 2 the screen shows picture 2, yet backdrop 0 stays active until
        // Apply.
        for (var i = 0; i < stageBackdrops.Length; i++) stageBackdrops[i].Target?.Active = i == chosen;
    }

    void Browse(int next, RObject button)
    {
        index = next;
        ShowAll();
        // Has to follow ShowAll, which puts all three buttons back and would switch this one off
        // at once.
        Press(button);
    }

    void Apply()
    {
        chosen = index;
        ShowAll();
        Press(applyPressed);
    }

    void Press(RObject button)
    {
        button.Target?.Active = true;
        CallLater(nameof(SetButtonsBack), Pressed);
    }

    void SetButtonsBack()
    {
        // Drops the call left by an earlier press, which would otherwise cut short the half second
        // of the next one.
        CancelCalls();
        leftPressed.Target?.Active = false;
        rightPressed.Target?.Active = false;
        applyPressed.Target?.Active = false;
    }
}
