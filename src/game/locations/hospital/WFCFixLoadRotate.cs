namespace Wrenfold.Custom.Hospital;

/// <summary>Turns chosen things in its socket back to how they hang there, a moment after they came back.</summary>
public sealed class WFCFixLoadRotate : WFBehaviour
{
    const float Moment = 0.5f;

    /// <summary>The numbers of these things.</summary>
    public List<int> ids = [];

    protected override void Started() => SaveCare.Of(this).Refresh(_ => Fix(), delay: Moment);

    void Fix()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        foreach (var thing in socket.DraggablesList)
        {
            if (thing.Object.First<WFEDataHolder>() is not { } data || !ids.Contains(data.ints) || thing.ContainsSocketTag(socket.socketTag) is not { } own) continue;
            thing.LocalRotation = own.rotate;
            if (thing.Sprites is { } look) look.LocalRotation = thing.defaultRotation;
        }
    }
}
