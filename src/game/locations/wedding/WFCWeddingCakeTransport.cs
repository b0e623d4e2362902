namespace Wrenfold.Custom.Wedding;

/// <summary>Sends the cake that stands before it to the table of the party. What stood there goes home.</summary>
public sealed class WFCWeddingCakeTransport : WFBehaviour
{
    const float SlideTime = 0.5f, Swallowing = 1, Baked = 0.4f;

    public WFSocket? storeSocket;

    /// <summary>The table's, in another room.</summary>
    public RComponent partySocket = new();

    /// <summary>So far to the side the cake slides.</summary>
    public float tweenLimit;

    /// <summary>Shown while it is on its way, and otherwise.</summary>
    public List<SceneObject> buttonOn = [], buttonOff = [];

    /// <summary>Whoever swallows the cake: with it in the mouth, and otherwise.</summary>
    public SceneObject? full, hungry;
    public SoundClip? clickSound, teleportSound;

    readonly WorkLock work;
    Vector2 socketOrigPos;
    WFDraggableObject? cake;

    public WFCWeddingCakeTransport() => work = new(this);

    protected override void Started()
    {
        socketOrigPos = storeSocket!.Transform.LocalPosition.Flat();
        Show(isSent: false);
        _ = new TapShow(this, Object.First<WFClickableObject>(), Send, BackToOrigPos);
        SaveCare.Of(this).Refresh(SendFirst, Baked);
    }

    /// <summary>No day of a party begins without a cake.</summary>
    void SendFirst(bool isMorning)
    {
        if (!isMorning || partySocket.GetTarget<WFSocket>() is not { Count: 0 }) return;
        cake = storeSocket!.FirstChild;
        Arrive();
    }

    Steps Send()
    {
        if (storeSocket!.FirstChild is not { } sent) yield break;
        WFSoundManager.Instance?.Play(clickSound, is3D: true, target: Transform);
        Show(isSent: true);
        cake = sent;
        work.Take(sent.Physics.DraggableCollider);
        Glide.LocalPlace(this, storeSocket.Object, socketOrigPos with { X = tweenLimit }, SlideTime, Ease.Linear);
        yield return SlideTime;
        Arrive();
        Show(isSent: true, isSwallowed: true);
        WFSoundManager.Instance?.Play(teleportSound, is3D: true, target: Transform);
        yield return Swallowing;
    }

    void BackToOrigPos()
    {
        Glide.Stop(this);
        // A save that comes on the way finds the cake on the table.
        Arrive();
        storeSocket!.Transform.LocalPosition = socketOrigPos.At(storeSocket.Transform.LocalPosition.Z);
        Show(isSent: false);
    }

    void Arrive()
    {
        work.Release();
        if (cake.Live() is not { } sent || partySocket.GetTarget<WFSocket>() is not { } table) return;
        cake = null;
        table.DestroyAll();
        storeSocket!.Remove(sent);
        if (!table.Receive(sent)) storeSocket.Receive(sent);
    }

    void Show(bool isSent, bool isSwallowed = false)
    {
        foreach (var one in buttonOn) one.Active = isSent;
        foreach (var one in buttonOff) one.Active = !isSent;
        OneShown.Either(isSwallowed, full, hungry);
    }
}
