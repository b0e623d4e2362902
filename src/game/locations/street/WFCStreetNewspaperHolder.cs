namespace Wrenfold.Custom.Street;

/// <summary>The first newspaper that comes hangs where a clip is. All others lie as they come.</summary>
public sealed class WFCStreetNewspaperHolder : WFBehaviour
{
    /// <summary>Those with something below them have a clip.</summary>
    public List<Transform> positions = [];

    bool hasPos;

    /// <summary>It stays below its socket, which would not know it in the morning otherwise.</summary>
    protected override void Started() => SocketPose.In(this, Object.First<WFSocket>(), _ =>
    {
        if (hasPos || positions.Find(static place => place.Children.Count > 0) is not { } clip) return null;
        hasPos = true;
        return new(Place: Transform.ToLocal(clip.Position).Flat());
    });
}
