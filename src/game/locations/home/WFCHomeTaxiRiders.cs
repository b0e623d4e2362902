namespace Wrenfold.Custom.Home;

/// <summary>
/// Shows in a toy car who came along in the taxi. These are only their pictures: they themselves stay saved at home, so that
/// nobody gets lost on the way.
/// </summary>
public sealed class WFCHomeTaxiRiders : Behaviour
{
    /// <summary>The rim of the car: what reaches lower, such as a bag in a hand, does not show beside it.</summary>
    const float Rim = 0.45f;

    static SceneObject? riders;

    /// <summary>Where they sit, in each view of the car: the driver first, then the guests.</summary>
    public SceneObject[] seats = [];

    /// <summary>Keeps pictures of all in a taxi, as they sit there now, beyond the end of the scene.</summary>
    internal static void TakeAlong(CalledCar taxi)
    {
        riders.Live()?.Remove();
        riders = new SceneObject("riders") { Active = false };
        Scenes.KeepAlive(riders);
        foreach (var seat in (WFSocket[])[.. taxi.frontSeat, .. taxi.backSeat])
        {
            var place = new SceneObject(seat.Name, riders);
            if (seat.FirstChild.Live() is { Sprites: { } pictures } rider) GhostCopy.PicturesOf(rider, pictures.Object, place);
        }
    }

    protected override void Started()
    {
        if (riders.Live() is not { } all) return;
        for (var i = 0; i < seats.Length; i++)
        {
            if (seats[i].First<SortGroup>() is { } group) group.Window = ClipWindow.Above(seats[i].Parent!.Transform, Rim);
            foreach (var picture in all.Transform.Children[i % all.Transform.Children.Count].Children)
            {
                var copy = picture.Object.Copy(seats[i]).Transform;
                (copy.LocalPosition, copy.LocalScale) = (default, Vector3.One);
            }
        }
    }
}
