namespace Wrenfold.Extensions;

/// <summary>The cap of a film tin: as long as it is on, the film is out of sight and out of reach.</summary>
public sealed class WFEFilmCap : WFBehaviour
{
    public WFSocket? capSocket, filmSocket;

    readonly WorkLock shut;

    public WFEFilmCap() => shut = new(this);

    protected override void Started()
    {
        if (!Fill(out capSocket)) return;
        WFBehaviour.DelegateDraggable turned = (_, _) => Show();
        Sockets.Hear(this, capSocket, turned, turned);
        SaveCare.Of(this).Refresh(_ => Show(), delay: 0.2f);
    }

    void Show()
    {
        if (filmSocket.Live() is not { } place) return;
        var isShut = capSocket.Live()?.FirstChild != null;
        shut.Release();
        if (isShut) shut.Take(place);
        if (place.Object.FirstBelow<WFDraggableObject>(inactiveToo: true) is { } film) film.Active = !isShut;
    }
}
