namespace Wrenfold.Extensions;

/// <summary>
/// A cup for batter: an egg, flour of one colour and milk, in any order. Held over a tray for a moment it fills that, and
/// tells its machine which flour it was.
/// </summary>
public sealed class WFEMixerCup : WFBehaviour
{
    const float Moment = 0.5f, FadeTime = 1, Tilt = 80;

    static readonly NameWords eggs = new(["Egg"], ignoreCase: true), milk = new(["Milk"], ignoreCase: true), flours = new(["Flour"], ignoreCase: true);

    public bool isBrownFloured, isOrangeFloured, isYellowFloured, isEgged, isMilked;

    /// <summary>What each of them makes of the batter.</summary>
    public Color flourColor, eggColor, milkColor;
    public SpriteDisplay? liquid;

    /// <summary>The trays.</summary>
    public WFTagsDefinitions.SensitiveType sock = new();

    readonly OneRun colouring, pouring, milking;
    readonly Leaning leaning;
    WFSocket? socket;
    WFDraggableObject? draggable;

    /// <summary>What the batter is turning into.</summary>
    Color goal;

    public WFEMixerCup()
    {
        (colouring, pouring, milking) = (new(this), new(this), new(this));
        leaning = new(this, () => draggable.Live()?.Sprites?.Transform);
    }

    public bool CheckIfFloured => WhichFlour >= 0;

    public int WhichFlour => isBrownFloured ? 0 : isOrangeFloured ? 1 : isYellowFloured ? 2 : -1;

    protected override void Created()
    {
        if (FillFromCildren(out socket)) SocketFilter.Refuse(this, socket, ValidateDraggable);
    }

    protected override void Started()
    {
        Sockets.HearOver(this, socket, enter: Socket_OnDraggableEnterOverMe, exit: Socket_OnDraggableExitOverMe);
        Sockets.Hear(this, socket, Socket_OnReceivedObject);
        if (Fill(out draggable))
        {
            Touches.Hear(this, draggable, up: HandlePointerUp);
            Things.Hear(this, draggable, enter: Draggable_OnOverSocketEnter, exit: Draggable_OnOverSocketExit, gone: HandleDestroy);
        }
        SaveCare.Of(this).Settle(Rest);
    }

    protected override void SwitchedOff() => Rest();

    bool ValidateDraggable(WFDraggableObject thing) => isEgged && eggs.FindIn(thing.Name) || CheckIfFloured && flours.FindIn(thing.Name);

    void Socket_OnReceivedObject(object sender, WFDraggableObject thing)
    {
        if (eggs.FindIn(thing.Name))
        {
            isEgged = true;
            Colour(eggColor);
        }
        else if (flours.FindIn(thing.Name))
        {
            isBrownFloured = thing.Name.Contains("Brown");
            isOrangeFloured = !isBrownFloured && thing.Name.Contains("Orange");
            isYellowFloured = !isBrownFloured && !isOrangeFloured;
            Colour(flourColor);
        }
        else return;
        thing.DestroyMe();
    }

    void Socket_OnDraggableEnterOverMe(object sender, WFDraggableObject thing, Vector2 position)
    {
        if (!isMilked && milk.FindIn(thing.Name)) milking.CallLater(nameof(Milking), Moment);
    }

    void Socket_OnDraggableExitOverMe(object sender, WFDraggableObject thing, Vector2 position)
    {
        if (milk.FindIn(thing.Name)) milking.Stop();
    }

    public void Milking()
    {
        isMilked = true;
        Colour(milkColor);
    }

    void Colour(Color color)
    {
        if (liquid.Live() is not { } batter) return;
        batter.Enabled = true;
        goal = color;
        colouring.Start(FadeColor(batter));
    }

    Steps FadeColor(SpriteDisplay batter)
    {
        var from = batter.Color;
        for (var share = 0f; share < 1;)
        {
            yield return Wait.Frame;
            share = Math.Min(1, share + Clock.FrameTime / FadeTime);
            batter.Color = Maths.Blend(from, goal, share);
        }
    }

    void Draggable_OnOverSocketEnter(object sender, WFSocket tray)
    {
        if (tray.HasTag(sock) && isMilked && isEgged && CheckIfFloured) pouring.Start(SettingUpMuffin(tray));
    }

    void Draggable_OnOverSocketExit(object sender, WFSocket tray)
    {
        if (tray.HasTag(sock)) StopPouring();
    }

    void HandlePointerUp(object sender, Vector2 position) => StopPouring();

    void StopPouring()
    {
        pouring.Stop();
        leaning.Back();
    }

    Steps SettingUpMuffin(WFSocket tray)
    {
        for (var left = Moment; left > 0; left -= Clock.FrameTime)
        {
            leaning.Over(WorldPosition, Tilt);
            yield return Wait.Frame;
        }
        leaning.Back();
        if (tray.Live()?.Object.FirstAbove<ContentMachine>() is not { } machine) yield break;
        var flour = WhichFlour;
        Empty();
        machine.Send("OnTrigger");
        if (machine.Find<WholeVariable>("spawnInt") is { } kind) kind.Value = flour;
    }

    void Empty()
    {
        colouring.Stop();
        isEgged = isMilked = false;
        SetAllToFalse();
        if (liquid.Live() is { } batter) batter.Color = Color.White.Faded(0);
    }

    public void SetAllToFalse() => isBrownFloured = isOrangeFloured = isYellowFloured = false;

    void HandleDestroy(object sender) => Empty();

    void Rest()
    {
        StopPouring();
        leaning.Rest();
        if (!colouring.IsRunning) return;
        colouring.Stop();
        liquid!.Color = goal;
    }
}
