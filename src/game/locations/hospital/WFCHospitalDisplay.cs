/*
 * A tap flips isOn, and the pictures in the panel's socket are tinted to match it. HandleClick
 * starts YChangeLight, which pushes the button in and out, flips isOn and lets SetSocketLights
 * repaint the cover and the pictures. A picture that comes or goes between taps is painted alone
 * by the socket handlers.
 */
namespace Wrenfold.Custom.Hospital;

/// <summary>A panel that shines through the pictures on it. Those that belong to it are dark without its light.</summary>
public sealed class WFCHospitalDisplay : WFBehaviour
{
    const float Depth = -0.15f, PushTime = 0.2f;

    /// <summary>Covers the panel while it is off.</summary>
    public RObject backScreen = new();
    public SoundClip? soundOn, soundOff;

    /// <summary>The number of what belongs to it.</summary>
    public int id;
    public Color colorBase;

    readonly WorkLock moving;
    WFSocket? socket;
    WFClickableObject? click;

    public WFCHospitalDisplay() => moving = new(this);

    public bool isOn { get; private set; }

    protected override void Started()
    {
        // Set at each start, so a colour given to this public field earlier is lost.
        colorBase = new(0.184f, 0.184f, 0.184f);
        (socket, click) = (Object.FirstOwn<WFSocket>(), Object.FirstOwn<WFClickableObject>());
        if (click.Live() is { } button)
        {
            button.LocalPosition = Vector2.Zero;
            Taps.Hear(this, button, HandleClick, TapMoment.Release);
        }
        Sockets.Hear(this, socket, HandleRecieve, HandleRemove);
        RefWait.When(this, SetSocketLights, backScreen);
    }

    void SetSocketLights()
    {
        if (backScreen.Target is { } cover) cover.Active = !isOn;
        if (socket.Live() is not { } panel) return;
        foreach (var picture in panel.DraggablesList) SetSocketLight(picture, isOn);
    }

    void SetSocketLight(WFDraggableObject picture, bool shines)
    {
        // A picture with another number keeps its colour: with id 3, one whose ints is 2 is
        // skipped.
        if (picture.Live()?.Object.First<WFEDataHolder>() is { } data && data.ints == id && picture.Sprites?.MainSprite is { } look) look.Color = shines ? Color.White : colorBase;
    }

    void HandleRecieve(object sender, WFDraggableObject picture)
    {
        SetSocketLight(picture, isOn);
        // None hides another one.
        socket.Live()?.SortCharacters();
    }

    void HandleRemove(object sender, WFDraggableObject picture) => SetSocketLight(picture, false);

    void HandleClick()
    {
        // A tap that finds the push still under way is dropped, so one push of 0.4 seconds flips
        // isOn once.
        if (!moving.Busy) moving.Until(Run(YChangeLight()), click);
    }

    Steps YChangeLight()
    {
        if (click.Live() is not { } button) yield break;
        Glide.LocalPlace(this, button.Object, new(0, Depth), PushTime, Ease.Linear);
        yield return PushTime;
        // isOn still holds the old state here, so a lit panel plays soundOff.
        WFSoundManager.Instance?.Play(isOn ? soundOff : soundOn, is3D: true, target: button.Transform, distance: 2);
        Glide.LocalPlace(this, button.Object, Vector2.Zero, PushTime, Ease.Linear);
        yield return PushTime;
        isOn = !isOn;
        SetSocketLights();
    }
}
