namespace Wrenfold.Extensions;

/// <summary>
/// A spit over a fire place. The board on which a fire was made brings the fire, which burns for a while, roasts what hangs on
/// the spit, and goes back to its board.
/// </summary>
public sealed class WFECookHam : WFBehaviour
{
    const float BurnTime = 15, RoastTime = 1.5f;

    public WFSocket? firePlace, hamPlace;

    /// <summary>The board that the fire came on.</summary>
    public WFEMuseumMakeFire? plank;

    /// <summary>Where the fire burns on its board.</summary>
    public Vector3 fireOnBoard;

    readonly OneRun roasting;

    public WFECookHam() => roasting = new(this);

    WFEFire? Fire => Object.FirstBelow<WFEFire>();

    protected override void Started()
    {
        Sockets.Hear(this, firePlace, FirePlaceReiceve);
        Sockets.Hear(this, hamPlace, HamPlaceReiceve, HamPlaceRemoved);
        if (Fire is not { } lastNights) return;
        Burn(lastNights);
        if (hamPlace!.FirstChild is { } ham) roasting.Start(CookHam(ham));
    }

    void FirePlaceReiceve(object sender, WFDraggableObject thing)
    {
        if (!thing.Fill<WFEMuseumMakeFire>(out var board) || board.fire.Live() is not { } fire) return;
        WFCDebugLogDisplayer.OwnPrinter("socket", this);
        (plank, fireOnBoard) = (board, fire.Transform.LocalPosition);
        WFUtilities.SetParent(fire.Object, firePlace!.Object);
        fire.Transform.LocalPosition = Vector3.Zero;
        Burn(fire);
        thing.DestroyMe();
        board.Renew();
        if (hamPlace!.FirstChild is { } ham) roasting.Start(CookHam(ham));
    }

    void Burn(WFEFire fire)
    {
        fire.FireUp();
        CancelCalls(nameof(KillFire));
        CallLater(nameof(KillFire), BurnTime);
    }

    void HamPlaceReiceve(object sender, WFDraggableObject ham)
    {
        if (Fire is { fireHealth: > 0 }) roasting.Start(CookHam(ham));
    }

    void HamPlaceRemoved(object sender, WFDraggableObject ham) => roasting.Stop();

    static Steps CookHam(WFDraggableObject ham)
    {
        yield return RoastTime;
        if (ham.Live()?.Object.First<WFEFoodItem>() is { isCooked: false } food) food.CookFood(withParticle: false);
    }

    public void KillFire()
    {
        if (Fire is not { } fire || plank.Live() is not { } board) return;
        fire.StopFire(1);
        WFUtilities.SetParent(fire.Object, board.Object.FirstBelow<WFSprites>(inactiveToo: true)!.Object);
        // The board may just be growing anew.
        (fire.Transform.LocalPosition, fire.Transform.LocalScale) = (fireOnBoard, Vector3.One);
    }
}
