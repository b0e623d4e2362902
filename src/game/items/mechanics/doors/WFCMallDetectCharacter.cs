namespace Wrenfold.Custom;

/// <summary>Opens a door or a lid for people who are carried over a socket, and closes it behind the last one.</summary>
public class WFCMallDetectCharacter : WFBehaviour
{
    protected const float Soon = 0.5f;

    public RComponent socket = new();
    public WFCMallPlayObjectAnimation? anim;

    /// <summary>Raised by each movement of somebody over the socket, who is the sender.</summary>
    public event Delegate? OnCharacterDetected;

    /// <summary>Who is over the socket, in the order of their coming.</summary>
    protected readonly List<WFECharacterController> characters = [];

    WFSocket? watched;

    protected override void Started() => SaveCare.Of(this).Refresh(_ => SetSocketListeners());

    protected override void Removed() => RemoveSocketListeners();

    /// <summary>A load may have brought another socket.</summary>
    public void SetSocketListeners()
    {
        RemoveSocketListeners();
        if ((watched = socket.GetTarget<WFSocket>()) is not { } found) return;
        found.OnDraggableEnterOverMe += Socket_OnDraggableDragOverMe;
        found.OnDraggableDragOverMe += Socket_OnDraggableDragOverMe;
        found.OnDraggableExitOverMe += Socket_OnDraggableExitOverMe;
    }

    public void RemoveSocketListeners()
    {
        if (watched.Live() is not { } old) return;
        old.OnDraggableEnterOverMe -= Socket_OnDraggableDragOverMe;
        old.OnDraggableDragOverMe -= Socket_OnDraggableDragOverMe;
        old.OnDraggableExitOverMe -= Socket_OnDraggableExitOverMe;
        watched = null;
    }

    protected virtual void Socket_OnDraggableDragOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (draggable.Object.First<WFECharacterController>() is not { } character) return;
        OnCharacterDetected?.Invoke(character);
        if (characters.Count == 0) Run(Open());
        if (!characters.Contains(character)) characters.Add(character);
    }

    Steps Open()
    {
        if (anim.Live() is not { } door || door.PlayAnimation(Soon)) yield break;
        // It still shuts behind the last one.
        yield return Wait.Inner(door.anim.Rest());
        if (characters.Count > 0) door.PlayAnimation(Soon);
    }

    protected virtual void Socket_OnDraggableExitOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (draggable.Object.First<WFECharacterController>() is not { } character || !characters.Remove(character)) return;
        if (characters.Count == 0) anim.Live()?.PlayInverseAnimation(Soon);
    }
}
