namespace Wrenfold.Extensions;

/// <summary>Lets the car of the page that shows drive out of the gate for a trial, and the child goes along.</summary>
public sealed class WFCGarageCarShopBuyButton : WFBehaviour
{
    const float Floor = 0.992f, RiseTime = 0.4f, Outside = 196.6f, DriveTime = 1.5f;
    const float Road = 0.6f, TrialTime = 5, Beyond = 4;

    public WFEScrollableObjectList? scrollable;

    /// <summary>The cars by page, and their pictures that drive out.</summary>
    public SceneObject[] carsList = [], carsInScrollable = [];
    public RComponent SalonDoor = new();

    readonly WorkLock work;
    SceneObject? picture;
    Vector3 home, size;

    WFStandsAtHeight? Board => Object.FirstAbove<WFStandsAtHeight>();

    public WFCGarageCarShopBuyButton() => work = new(this);

    protected override void Started()
    {
        SaveCare.Of(this).Settle(() =>
        {
            while (work.Busy) Glide.Finish(this);
        });
        Touches.Hear(this, Object.First<WFClickableObject>(), down: Press);
    }

    void Press(object sender, Vector2 position)
    {
        if (scrollable.Live() is not { currentPage: var page } list || page < 0 || page >= carsInScrollable.Length || carsInScrollable[page].Live() is not { } chosen) return;
        if (page < carsList.Length) WFCDebugLogDisplayer.OwnPrinter("Selected Car: " + carsList[page].Live()?.Name, this);
        (picture, home, size) = (chosen, chosen.Transform.LocalPosition, chosen.Transform.LocalScale);
        work.Take(Object.First<WFClickableObject>(), list.leftButton, list.rightButton);
        // As large as the cars of the room, and before what stands at the wall.
        Board?.SortingGroup?.SortingOrder = WFUtilities.GetOrderByY(Road);
        Glide.Scale(this, chosen, (size / chosen.Transform.WorldScale.X).Flat(), RiseTime, Ease.Linear);
        Glide.Place(this, chosen, chosen.Transform.Position.Flat() with { Y = Floor }, RiseTime, Ease.Linear, Next0);
    }

    void Next0()
    {
        WFCGarageEntranceButton.Open(SalonDoor);
        Glide.Place(this, picture!, new(Outside, Floor), DriveTime, Ease.Linear, Next1);
    }

    /// <summary>On the street it drives past once, unless the child has gone elsewhere meanwhile.</summary>
    void Next1()
    {
        if (!InRoom.IsWatched(this))
        {
            Next2();
            return;
        }
        var cameras = WFCameraManager.Instance!;
        cameras.GoToRoom("Exterior", WFCameraManager.StayInRoom, 0);
        var (middle, reach) = (cameras.CameraTransform!.Position.X, WFCameraBounds.Instance!.Rect.width / 2 + Beyond);
        picture!.Transform.Position = new(middle - reach, Road, 0);
        Glide.Place(this, picture, new(middle + reach, Road), TrialTime, Ease.Linear, then: Next2);
    }

    void Next2()
    {
        (picture!.Transform.LocalPosition, picture.Transform.LocalScale) = (home, size);
        Board?.Stand();
        work.Release();
    }
}
