namespace Wrenfold.Custom.Hospital;

/// <summary>
/// A bed under whose blanket some of what its guest wears or holds is out of sight. It stays where it belongs, and shows
/// again as soon as the guest gets up or waits in the tray.
/// </summary>
public sealed class WFCHideSocket : WFBehaviour
{
    /// <summary>So far above its place nobody sees a thing.</summary>
    const float Away = 100;

    public bool hat, mask, glasses, leftHand, rightHand, leftGlove, rightGlove, accessory;

    readonly OneRun changing;
    WFSocket? socket;
    Action? leave;

    public WFCHideSocket() => changing = new(this);

    WFECharacterController? Guest => socket.Live()?.FirstChild.Live()?.Object.First<WFECharacterController>();

    protected override void Started()
    {
        Fill(out socket);
        WhileHeld.In(this, socket, HideAll, RemoveEvent);
        AtEnd(SetVisible);
        SaveCare.Of(this).Settle(SetVisible).Resume(HideUnlessInTray).Refresh(_ => HideUnlessInTray());
    }

    /// <summary>Shows everything.</summary>
    public void SetVisible() => SetVisible(false, null);

    /// <param name="character">None for whoever lies here.</param>
    public void SetVisible(bool hide, WFECharacterController? character)
    {
        if ((character ?? Guest).Live() is not { } person) return;
        foreach (var slot in Chosen(person))
        {
            if (slot.FirstChild.Live() is not { } item || item.LocalPositionY > Away / 2 == hide) continue;
            item.LocalPositionY += hide ? Away : -Away;
        }
    }

    void HideAll(WFDraggableObject guest)
    {
        if (guest.Object.First<WFECharacterController>() is not { } person) return;
        leave = this.Joining(() => Join(person));
        HideUnlessInTray();
    }

    void Join(WFECharacterController person)
    {
        WFBehaviour.Delegate come = _ => changing.Start(YShow(true)), go = _ => changing.Start(YShow(false));
        person.OnBecameVisible += come;
        person.OnBecameInvisible += go;
        AtEnd(() =>
        {
            person.OnBecameVisible -= come;
            person.OnBecameInvisible -= go;
        });
        foreach (var slot in Chosen(person)) Sockets.Hear(this, slot, HandleDraggable, BringBack);
    }

    void RemoveEvent(WFDraggableObject guest)
    {
        changing.Stop();
        leave?.Invoke();
        leave = null;
        if (guest.Live()?.Object.First<WFECharacterController>() is { } person) SetVisible(false, person);
    }

    void HandleDraggable(object sender, WFDraggableObject item) => HideUnlessInTray();

    /// <summary>What makes room for the next one falls from where it was worn.</summary>
    static void BringBack(object sender, WFDraggableObject item)
    {
        if (sender is WFSocket slot && Vector2.Distance(item.WorldPosition, slot.WorldPosition) > Away / 2) item.WorldPosition = slot.WorldPosition;
    }

    void HideUnlessInTray()
    {
        if (Guest is { } person) SetVisible(!person.IsInMenu(), person);
    }

    /// <summary>After the tray has put everything into its place.</summary>
    Steps YShow(bool hide)
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        SetVisible(hide, null);
    }

    IEnumerable<WFSocket> Chosen(WFECharacterController person)
    {
        var slots = person.socketData;
        foreach (var (isChosen, slot) in ((bool, WFSocket?)[])[(hat, slots.hat), (mask, slots.mask), (glasses, slots.glasses), (leftHand, slots.leftHand),
            (rightHand, slots.rightHand), (leftGlove, slots.gloveLeft), (rightGlove, slots.gloveRight), (accessory, slots.accesory)])
            if (isChosen && slot.Live() is { } known) yield return known;
    }
}
