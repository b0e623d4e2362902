namespace Wrenfold.Extensions;

/// <summary>Lets the car of the page that shows drive out of the gate for a trial, and the child goes along.</summary>
public sealed class WFCGarageCarShopBuyButton : WFBehaviour
{
    const float Floor = 0.992f, RiseTime = 0.4f, Outside = 196.6f, DriveTime = 1.5f;

    public WFEScrollableObjectList? scrollable;

    /// <summary>The cars by page, and their pictures that drive out.</summary>
    public SceneObject[] carsList = [], carsInScrollable = [];
    public RComponent SalonDoor = new();

    readonly WorkLock work;
    SceneObject? picture;
    Vector3 home;

    public WFCGarageCarShopBuyButton() => work = new(this);

    protected override void Started()
    {
        SaveCare.Of(this).Settle(() =>
        {
            while (work.Busy) Glide.Finish(this);
        });
        if (!Fill<WFClickableObject>(out var button)) return;
        button.OnPointerDown += Press;
        AtEnd(() => button.OnPointerDown -= Press);
    }

    void Press(object sender, Vector2 position)
    {
        if (scrollable.Live() is not { currentPage: var page } list || page < 0 || page >= carsInScrollable.Length || carsInScrollable[page].Live() is not { } chosen) return;
        if (page < carsList.Length) WFCDebugLogDisplayer.OwnPrinter("Selected Car: " + carsList[page].Live()?.Name, this);
        (picture, home) = (chosen, chosen.Transform.LocalPosition);
        work.Take(Object.First<WFClickableObject>(), list.leftButton, list.rightButton);
        Glide.Place(this, chosen, chosen.Transform.Position.Flat() with { Y = Floor }, RiseTime, then: Next0);
    }

    void Next0()
    {
        WFCGarageEntranceButton.Open(SalonDoor);
        Glide.Place(this, picture!, new(Outside, Floor), DriveTime, then: Next1);
    }

    void Next1()
    {
        picture!.Transform.LocalPosition = home;
        work.Release();
        WFCameraManager.Instance?.GoToRoom("Exterior", WFCameraManager.StayInRoom, 0);
    }
}
