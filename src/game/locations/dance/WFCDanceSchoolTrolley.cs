namespace Wrenfold.Custom;

/// <summary>The swan that carries costumes and dancers between the props room and the auditorium. A tap sends it off, another one stops it.</summary>
public sealed class WFCDanceSchoolTrolley : WFBehaviour
{
    const float Speed = 2, Turning = 0.3f, RollsOut = 0.1f, ToProps = 0, ToAuditorium = -125, LeftEnd = 0, RightEnd = 1;
    const int Behind = 0, Before = 32767;

    /// <summary>How far to the right it rests in the props room, and where its door is.</summary>
    public Vector2 propsLimits;

    /// <summary>Where the door of the auditorium is, and where it rests there.</summary>
    public Vector2 auditLimits;
    public WFGeneralGameManager.RoomInformations? propsroom, auditorium;

    /// <summary>Below these it stands in the two rooms.</summary>
    public RObject propsParent = new(), auditParent = new();

    /// <summary>The doors, drawn once more: it comes in behind them.</summary>
    public RObject dummyProps = new(), dummyAudit = new();

    /// <summary>Points to the room where it stands, or goes.</summary>
    public SceneObject? lever;
    public SoundClip? sound;
    public bool isOn;

    readonly HiddenMenus menus = new();
    OwnedSound? audContr;
    bool goesToProps;

    bool IsInProps => propsParent.Target is { } place && Transform.IsWithin(place.Transform);

    protected override void Started()
    {
        audContr = new(this, sound, loop: true);
        Taps.Hear(this, Object.First<WFClickableObject>(), Press);
        RefWait.When(this, Park, propsParent, auditParent);
        SaveCare.Of(this).Settle(Park);
        AtEnd(menus.Show);
    }

    void Press()
    {
        if (isOn)
        {
            PointTo(IsInProps, Turning);
            ResetThings();
            RollTo(LocalPositionX + (goesToProps ? -RollsOut : RollsOut), null);
            return;
        }
        isOn = true;
        audContr!.Play();
        menus.Hide();
        Cover(dummyProps, true, Behind);
        Cover(dummyAudit, true, Behind);
        goesToProps = !IsInProps;
        PointTo(goesToProps, Turning);
        RollTo(IsInProps ? propsLimits.Y : auditLimits.X, RoomChanger);
    }

    void RollTo(float x, Action? then) =>
        Glide.LocalPlace(this, Object, new(x, LocalPositionY), MathF.Abs(LocalPositionX - x) / Speed, Ease.Linear, then);

    /// <summary>Through the door. Whoever saw it leave sees it arrive.</summary>
    void RoomChanger()
    {
        var (from, to, end) = IsInProps ? (propsroom, auditorium, LeftEnd) : (auditorium, propsroom, RightEnd);
        var isSeen = WFCameraManager.Instance?.currentRoom is { } shown && shown.RoomName == from?.RoomName;
        Cover(IsInProps ? dummyAudit : dummyProps, true, Before);
        Stand(inProps: !IsInProps, atDoor: true);
        if (isSeen && to != null) WFCameraManager.Instance!.GoToRoom(to, end, 0);
        RollTo(IsInProps ? propsLimits.X : auditLimits.Y, ResetThings);
    }

    void ResetThings()
    {
        audContr!.Stop();
        menus.Show();
        Cover(dummyProps, false, Behind);
        Cover(dummyAudit, false, Behind);
        isOn = false;
    }

    /// <summary>At rest where it was going, however far it was.</summary>
    void Park()
    {
        if (propsParent.Target == null || auditParent.Target == null) return;
        Glide.Stop(this);
        var inProps = isOn ? goesToProps : IsInProps;
        ResetThings();
        Stand(inProps, atDoor: false);
        PointTo(IsInProps, 0);
    }

    void Stand(bool inProps, bool atDoor)
    {
        WFUtilities.SetParent(Object, (inProps ? propsParent : auditParent).Target!);
        var limits = inProps ? propsLimits : auditLimits;
        Transform.LocalPosition = new(inProps == atDoor ? limits.Y : limits.X, LocalPositionY, 0);
    }

    void PointTo(bool props, float seconds)
    {
        if (lever.Live() is { } arrow) Glide.Angle(this, arrow, props ? ToProps : ToAuditorium, seconds, Ease.Linear);
    }

    static void Cover(RObject door, bool shown, int order)
    {
        if (door.Target is not { } picture) return;
        picture.Active = shown;
        if (picture.First<SortGroup>() is { } group) group.SortingOrder = order;
    }
}
