namespace Wrenfold.Custom.FarmHouse;

/// <summary>
/// One belt through three rooms. Each of its buttons starts and stops all of it. What lies on it glides to the right, by lift
/// into the next room, and drops off at the very end.
/// </summary>
public sealed class WFCConveyorBelt : WFBehaviour
{
    /// <summary>Units in a second, how near to the end of its part a thing is there, how close one comes to another, and how close they are laid.</summary>
    const float Speed = 1, Arrived = 0.1f, Gap = 0.75f, LaidGap = 0.4f;

    /// <summary>A part of the way: as long as it is wide, with its socket in the middle.</summary>
    [Record]
    public struct BeltEntry
    {
        public float width;
        public RComponent socket;
    }

    public RComponent rbuttonYard = new(), rbuttonBarn = new(), rbuttonMarket = new();
    public RComponent rsocketYard = new(), rsocketBarn = new(), rsocketMarket = new();
    public bool beltIsOn;
    public SoundClip? buttonOn, buttonOff, loopSound;

    /// <summary>Each has a <see cref="SpriteDisplay"/>.</summary>
    public RComponent yardTopLight = new(), yardBotLight = new(), barnBotLight = new(), marketTopLight = new(), martketBotLight = new();
    public Sprite? topLightGreen, botLightGreen, topLightRed, botLightRed;
    public RComponent elevatorMarket = new(), elevatoeBarn = new(), elevatorYard = new();

    /// <summary>In the order of travel.</summary>
    public BeltEntry[] entrys = [];

    WFSocket[] parts = [];
    OwnedSound[] motors = [];

    protected override void Started() =>
        RefWait.When(this, Join, rbuttonBarn, rbuttonYard, rbuttonMarket, rsocketBarn, rsocketYard, rsocketMarket, elevatorMarket, elevatoeBarn, elevatorYard);

    void Join()
    {
        foreach (var button in (ReadOnlySpan<RComponent>)[rbuttonBarn, rbuttonMarket, rbuttonYard])
            Taps.Hear(this, button.GetTarget<WFClickableObject>(), HandleButton, TapMoment.Release);
        parts = [.. entrys.Select(static entry => entry.socket.GetTarget<WFSocket>()!)];
        foreach (var part in parts) Sockets.Hear(this, part, HandleAdd);
        motors = [.. parts.Select(part => new OwnedSound(part, loopSound, loop: true, volume: 0.3f))];
        AtEnd(() => RunMotors(false));
        Show();
    }

    void HandleButton()
    {
        beltIsOn = !beltIsOn;
        Show();
        WFSoundManager.Instance?.Play(beltIsOn ? buttonOn : buttonOff, 0.6f);
    }

    void Show()
    {
        SetCorrectSprites();
        Play(elevatorMarket, "elevator1");
        Play(elevatoeBarn, "elevator2");
        Play(elevatorYard, "elevator3");
        RunMotors(beltIsOn);
    }

    void Play(RComponent elevator, string running) => elevator.GetTarget<AnimatorComponent>()?.Play(beltIsOn ? running : "Default");

    void RunMotors(bool on)
    {
        foreach (var motor in motors) motor.Set(on);
    }

    void SetCorrectSprites()
    {
        foreach (var lamp in (ReadOnlySpan<RComponent>)[yardTopLight, marketTopLight]) Paint(lamp, beltIsOn ? topLightGreen : topLightRed);
        foreach (var lamp in (ReadOnlySpan<RComponent>)[yardBotLight, barnBotLight, martketBotLight]) Paint(lamp, beltIsOn ? botLightGreen : botLightRed);
    }

    static void Paint(RComponent lamp, Sprite? face)
    {
        if (lamp.GetTarget<SpriteDisplay>() is { } display) display.Sprite = face;
    }

    /// <summary>Nobody rides a skateboard here: both are off again at once.</summary>
    static void HandleAdd(object sender, WFDraggableObject draggable)
    {
        var socket = (WFSocket)sender;
        if (draggable.Name.Contains("skateboard") && draggable.Object.FirstBelow<Creature>() != null) socket.Discard(draggable);
        else LayBeside(draggable, socket);
    }

    /// <summary>What comes out of a machine always comes out in one spot. It goes to the nearest free one, and on a full belt to where it hides least.</summary>
    static void LayBeside(WFDraggableObject thing, WFSocket socket)
    {
        const float step = 0.05f;
        var (x, area) = (thing.WorldPositionX, socket.Collider!.Bounds);
        var (place, room) = (x, RoomAt(x));
        for (var aside = step; room < LaidGap && aside < area.Size.X; aside += step)
        {
            Try(x - aside);
            Try(x + aside);
        }
        thing.WorldPositionX = place;

        void Try(float next)
        {
            if (room < LaidGap && next >= area.Left && next <= area.Right && RoomAt(next) is var more && more > room) (place, room) = (next, more);
        }

        float RoomAt(float spot)
        {
            var nearest = float.MaxValue;
            foreach (var other in socket.DraggablesList)
                if (other != thing) nearest = MathF.Min(nearest, MathF.Abs(other.WorldPositionX - spot));
            return nearest;
        }
    }

    protected override void Frame()
    {
        if (!beltIsOn) return;
        // From the end on, so that whoever makes room is gone before the next one wants it.
        for (var part = parts.Length - 1; part >= 0; part--)
        {
            if (parts[part].Live() is not { } socket) continue;
            for (var i = socket.Count - 1; i >= 0; i--)
                if (i < socket.Count && socket.DraggablesList[i].Live() is { } thing) Move(thing, socket, part);
        }
    }

    void Move(WFDraggableObject thing, WFSocket socket, int part)
    {
        var (x, end) = (thing.WorldPositionX, socket.WorldPositionX + entrys[part].width / 2);
        if (end - x <= Arrived) HandOver(thing, socket, part + 1);
        else if (IsFree(socket, thing, x)) thing.WorldPositionX = MathF.Min(end, x + Speed * Clock.FrameTime);
    }

    /// <summary>Where the way on is full it waits.</summary>
    void HandOver(WFDraggableObject thing, WFSocket from, int part)
    {
        if (part == parts.Length)
        {
            from.Discard(thing);
            thing.RollAside();
            return;
        }
        if (parts[part].Live() is not { } next || thing.ContainsSocketTag(next.socketTag) is not { } tag || !next.CanRecieve(thing)) return;
        var start = next.WorldPositionX - entrys[part].width / 2;
        if (!IsFree(next, thing, start)) return;
        from.ForceRemove(thing);
        thing.WorldPosition = new(start, next.WorldPositionY);
        if (!next.Receive(thing, tag)) thing.BeginDrop();
    }

    /// <summary>Nobody lies right ahead. Of two in one spot the earlier goes first.</summary>
    static bool IsFree(WFSocket socket, WFDraggableObject thing, float x)
    {
        var isBefore = true;
        foreach (var other in socket.DraggablesList)
        {
            if (other == thing) isBefore = false;
            else if (other.WorldPositionX - x is var ahead && (ahead is > 0 and < Gap || ahead == 0 && isBefore)) return false;
        }
        return true;
    }
}
