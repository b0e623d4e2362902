namespace Wrenfold.Extensions;

/// <summary>
/// Whoever sits in it shows only inside: no legs below a cart, no hat through the roof of a car. It holds for all seats below it,
/// and for whatever the riders put on or take into their hands.
/// <code>"Cabin": { "floor": 0.3 }</code>
/// </summary>
public sealed class Cabin : Behaviour, IRiderSize
{
    /// <summary>What has a roof says its inside: the picture behind the riders.</summary>
    public SpriteDisplay? inside;

    /// <summary>Without one, all shows that is above this height.</summary>
    public float floor = 0.3f;

    /// <summary>How large riders are in it: those of a wheel are far away.</summary>
    public float size = 1;

    /// <summary>It is smaller at times, such as a car in the distance, and with it its riders and all that it carries.</summary>
    public bool isResized;

    /// <summary>Whether luggage can stand in it.</summary>
    internal bool HasBoard { get; private set; }

    public float? RiderSize => isResized || size != 1 ? size : null;

    protected override void Started()
    {
        HasBoard = Object.AllOwn<WFPlacementCollider>().Count > 0;
        var window = inside.Live() is { Sprite: { } shape } back ? ClipWindow.Inside(back.Transform, shape) : ClipWindow.Above(Transform, floor);
        foreach (var seat in Object.AllOwn<WFSocket>(inactiveToo: true))
        {
            var isForPeople = IsForPeople(seat);
            if (!isForPeople && !isResized) continue;
            if (isForPeople && seat.Object.First<SortGroup>() is { } group) group.Window = window;
            if (HasBoard) Sockets.Hear(this, seat, static (_, rider) => rider.Object.First<WFECharacterController>().Live()?.PutDownLuggage());
            if (RiderSize is { } share) Sockets.Hear(this, seat, (_, rider) => rider.Scale = new(share));
        }
    }

    /// <summary>Other places, such as those of its wheels, hold things outside.</summary>
    static bool IsForPeople(WFSocket place) => place.socketTag.name?.StartsWith(@"Default\Char") == true;
}
