namespace Wrenfold.Extensions;

/// <summary>Tells whether the camera sees the place where it is. Only left and right count.</summary>
public sealed class WFEVisibility : WFBehaviour
{
    public enum VisibleStatus { Unknown = 0, Visible = 1, Invisible = 2 }

    /// <summary>Somebody who is out of view for less than this has not gone.</summary>
    const float Patience = 1;

    [Unsaved] public Action<bool>? onVisibility;
    [Unsaved] public Action? onDestroy;
    [Unsaved] public VisibleStatus isVisibleStatus;

    /// <summary>How wide the thing is for which it stands.</summary>
    public float width = 1;

    protected override void Frame()
    {
        if (!WFGameManager.HasStarted) return;
        var status = IsObjectVisible() ? VisibleStatus.Visible : VisibleStatus.Invisible;
        if (status == isVisibleStatus) return;
        if (status == VisibleStatus.Visible) ObjBecameVisible();
        else ObjBecameInvisible();
        isVisibleStatus = status;
    }

    protected override void Removed() => onDestroy?.Invoke();

    public bool IsObjectVisible() =>
        WFCameraBounds.Instance?.Rect is not { } view || view.xMin < WorldPositionX + width / 2 && view.xMax > WorldPositionX - width / 2;

    public void ObjBecameVisible()
    {
        CancelCalls(nameof(ObjectBecameInvisible));
        onVisibility?.Invoke(true);
    }

    public void ObjBecameInvisible()
    {
        CancelCalls(nameof(ObjectBecameInvisible));
        if (Object.IsShown) CallLater(nameof(ObjectBecameInvisible), Patience);
    }

    public void ObjectBecameInvisible()
    {
        // Somebody who was brought back into view at once never counted as gone.
        if (!IsObjectVisible()) onVisibility?.Invoke(false);
    }
}
