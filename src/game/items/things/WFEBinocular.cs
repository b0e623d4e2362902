namespace Wrenfold.Extensions;

/// <summary>Looks different lying, in a hand, and at somebody's eyes, which blink behind it now and then.</summary>
public sealed class WFEBinocular : WFInteractive
{
    const float FirstBlink = 4, NextBlink = 5;

    public WFSocketTag inGlassSocket = new(), inHandLeftSocket = new(), inHandRightSocket = new();

    /// <summary>Within the lying one: what shows away from the eyes, and the eyes themselves.</summary>
    public Transform? disableThis, enableThis;
    public Transform? lying, inhand;

    protected override void Started() => SaveCare.Of(this).Refresh(_ => AwaitBlink());

    protected override void OnPointerDown(object sender, Vector2 position) => Show(atEyes: false, inHand: false);

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket.HasTag(inGlassSocket.socketTag))
        {
            Show(atEyes: true, inHand: false);
            AwaitBlink();
        }
        else if (socket.HasTag(inHandLeftSocket.socketTag) || socket.HasTag(inHandRightSocket.socketTag)) Show(atEyes: false, inHand: true);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => Show(atEyes: false, inHand: false);

    void Show(bool atEyes, bool inHand)
    {
        Set(inhand, inHand);
        Set(lying, !inHand);
        Set(disableThis, !atEyes && !inHand);
        Set(enableThis, atEyes);
        GetObject<WFDraggableObject>().Live()?.Physics.Refit();

        static void Set(Transform? part, bool shown)
        {
            if (part.Live() is { } one) one.Object.Active = shown;
        }
    }

    void AwaitBlink()
    {
        CancelCalls(nameof(Blinking));
        CallLater(nameof(Blinking), FirstBlink);
    }

    void Blinking()
    {
        if (enableThis.Live() is not { Object.IsShown: true } eyes) return;
        eyes.Object.First<AnimatorComponent>()?.Play("Blinking", 0);
        CallLater(nameof(Blinking), NextBlink);
    }
}
