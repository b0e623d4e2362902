namespace Wrenfold.Extensions;

/// <summary>
/// A thing that shares a socket with others: each has a place of its own there. On a person it can hide or fall when that
/// one sits down or goes to sleep.
/// </summary>
public sealed class WFEDraggableShifter : WFInteractive
{
    public enum CharacterBehavior { None, Hide, Discard }

    /// <summary>A socket, as it is when nothing is about to be let go over it.</summary>
    readonly record struct Settings(WFSocket Socket, int MaxItems);

    /// <summary>It took a place, left it, or followed the posture of its wearer.</summary>
    public event Delegate? OnAdded, OnRemoved, OnBehaviour;

    /// <summary>The rows of places that it may take, the best first.</summary>
    public List<int> shifterIDs = [];
    public CharacterBehavior behaveSit, behaveStand, behaveSleep = CharacterBehavior.Hide;

    /// <summary>Where it is; a row of -1 means nowhere.</summary>
    public WFSocket? selectedSocket;
    public int inShifter = -1, inModule = -1;

    /// <summary>Where the finger let go, for as long as the socket may still move it.</summary>
    Vector2? draggableLastPosition;
    Settings? opened;
    Routine? overSocket;
    WFECharacterController? character;

    internal WFDraggableObject Draggable => GetObject<WFDraggableObject>()!;

    static WFEShifterDataHolder? Rows => WFEShifterDataHolder.Instance;

    protected override void Created()
    {
        base.Created();
        SocketFilter.Refuse(this, Draggable, ShouldIgnoreSocket);
        Draggable.PassesThrough = IsPinnedBeside;
    }

    protected override void Started() => SaveCare.Of(this).Settle(OnBeforeSave).Resume(FollowPosture).Refresh(_ => OnAfterLoad());

    /// <summary>Hidden things do not wake in the morning, and nobody could show them again.</summary>
    void OnBeforeSave()
    {
        CloseSocket();
        if (character.Live() != null) Active = true;
    }

    void OnAfterLoad()
    {
        if (selectedSocket.Live() is not { } socket || !WFEShifterDataHolder.GetIfValidShifterAndNode(inShifter, inModule)) return;
        Rows!.AddDraggableShifterToListAfterLoad(this, socket, inShifter, inModule);
        Follow(Object.FirstAbove<WFECharacterController>());
    }

    protected override void SwitchedOn() => Rows?.UpdateDraggableShifter(this);

    protected override void Removed()
    {
        base.Removed();
        CloseSocket();
        Leave();
    }

    /// <summary>The row of places that it would take there, or -1.</summary>
    public int GetShifter(WFSocket socket)
    {
        foreach (var id in shifterIDs)
            if (Rows?.GetIndexByID(id) is >= 0 and var row && Rows.shifters[row].socketTag == socket.socketTag) return row;
        return -1;
    }

    public bool ShouldIgnoreSocket(WFSocket socket)
    {
        if (selectedSocket.Live() != null) return true;
        if (socket.Object.FirstAbove<WFECharacterController>() is { } person && Behaviour(person.charState) == CharacterBehavior.Discard) return true;
        return GetShifter(socket) is >= 0 and var row && Rows!.IsShifterFull(socket, row);
    }

    /// <summary>Where things do not stay in the socket, one that is there already makes way for no other.</summary>
    bool IsPinnedBeside(WFSocket socket) => GetShifter(socket) is >= 0 and var row && !Rows!.shifters[row].keepInSocket && !Rows.IsShifterFull(socket, row);

    CharacterBehavior Behaviour(CharState state) => state switch
    {
        CharState.Sitting => behaveSit,
        CharState.Standing => behaveStand,
        CharState.Sleeping => behaveSleep,
        _ => CharacterBehavior.None,
    };

    /// <summary>A full socket takes it all the same.</summary>
    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        CloseSocket();
        draggableLastPosition = WorldPosition;
        if (IsPinnedBeside(socket))
        {
            opened = new(socket, socket.maxAcceptedItems);
            socket.maxAcceptedItems = -1;
        }
        overSocket = WFGameManager.Instance?.Run(YClose());
    }

    Steps YClose()
    {
        yield return Wait.Frame;
        CloseSocket();
    }

    void CloseSocket()
    {
        overSocket?.Stop();
        draggableLastPosition = null;
        if (opened is { } was && was.Socket.Live() is { } socket) socket.maxAcceptedItems = was.MaxItems;
        opened = null;
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        var (official, place) = (WorldPosition, draggableLastPosition);
        CloseSocket();
        // In the morning the socket takes in what it held.
        if (selectedSocket == socket || GetShifter(socket) is not (>= 0 and var row)) return;
        WorldPosition = place ?? official;
        if (Rows!.AddDraggableShifterToList(this, socket, row) is not { } entry)
        {
            WorldPosition = official;
            socket.Discard(Draggable);
            return;
        }
        (selectedSocket, inShifter, inModule) = (socket, row, entry.module);
        Follow(Object.FirstAbove<WFECharacterController>());
        OnAdded?.Invoke(this);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (selectedSocket.Live() is { } socket) Draggable.BelongTo(socket);
        Leave();
    }

    void Leave()
    {
        if (inShifter < 0) return;
        Follow(null);
        (selectedSocket, inShifter, inModule) = (null, -1, -1);
        if (!IsRemoved) Rows?.RemoveDraggableShifterFromEntireList(this);
        OnRemoved?.Invoke(this);
    }

    void Follow(WFECharacterController? person)
    {
        if (character.Live() is { } former) former.OnStateChanged -= OnCharacterStateChange;
        character = person;
        if (person == null) return;
        person.OnStateChanged += OnCharacterStateChange;
        FollowPosture();
    }

    void FollowPosture()
    {
        if (character.Live() is { } person) OnCharacterStateChange(person.charState);
    }

    void OnCharacterStateChange(CharState state)
    {
        if (state != CharState.None) Behave(Behaviour(state));
    }

    public void Behave(CharacterBehavior behavior)
    {
        if (character.Live() == null) return;
        Active = behavior != CharacterBehavior.Hide;
        if (behavior == CharacterBehavior.None) Rows?.UpdateDraggableShifter(this);
        if (behavior == CharacterBehavior.Discard)
        {
            var socket = selectedSocket;
            Leave();
            if (socket?.Remove(Draggable) == false) WFUtilities.FreeTransform(Object);
            Draggable.ResetTransScaleAndRotationToDefault();
            Draggable.BeginDrop();
        }
        OnBehaviour?.Invoke(this);
    }
}
