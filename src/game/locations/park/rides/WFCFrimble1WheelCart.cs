namespace Wrenfold.Custom;

/// <summary>A cart of the big wheel. Whoever rides in it is photographed each time it comes by the ground.</summary>
public sealed class WFCFrimble1WheelCart : WFBehaviour
{
    /// <summary>How far below a cart the camera is held.</summary>
    const float Below = 2.452f;

    static readonly SortedDictionary<int, WFCFrimble1WheelCart> carts = new(new CartsComparer<WFCFrimble1WheelCart>());

    public RComponent rCamera = new();

    /// <summary>From 0 on, without a gap.</summary>
    public int number;
    WFSocket? socket;
    Sprite? capture;

    public WFCFrimble1WheelRoomCapture? Camera => rCamera.GetTarget<WFCFrimble1WheelRoomCapture>();
    public WFSocket? Socket => socket.Live() ?? (socket = Object.FirstOwn<WFSocket>(inactiveToo: true));
    public Sprite? Capture => capture;

    /// <summary>The photographs of all carts, by number.</summary>
    public static List<Sprite> Captures
    {
        get
        {
            var found = new List<Sprite>();
            for (var i = 0; i < carts.Count; i++)
                if (At(i)?.capture.Live() is { } photograph) found.Add(photograph);
            return found;
        }
    }

    bool HasRider => Socket?.Transform.Parent is { } cart && cart.Object.FirstBelow<WFECharacterController>(inactiveToo: true) != null;

    protected override void Started() => SaveCare.Of(this).Refresh(_ => Init());

    void Init() => carts[number] = this;

    static WFCFrimble1WheelCart? At(int number) => carts.GetValueOrDefault(number).Live();

    /// <summary>The lowest cart is photographed. The one before it forgets its photograph, since its turn comes soon.</summary>
    public static void TriggerMakeCapture()
    {
        WFCFrimble1WheelCart? lowest = null;
        for (var i = 0; i < carts.Count; i++)
            if (At(i) is { } cart && (lowest == null || cart.WorldPositionY < lowest.WorldPositionY)) lowest = cart;
        if (lowest == null) return;
        lowest.MakeCapture();
        if (At(Maths.Wrap(lowest.number - 1, carts.Count)) is { } before) before.capture = null;
    }

    public void MakeCapture()
    {
        if (capture.Live() != null || !HasRider || Camera is not { } camera) return;
        TakeCamera(camera);
        capture = camera.Capture();
    }

    void TakeCamera(WFCFrimble1WheelRoomCapture camera) => camera.WorldPosition = WorldPosition - new Vector2(0, Below);
}
