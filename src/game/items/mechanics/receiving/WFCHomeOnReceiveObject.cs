namespace Wrenfold.Custom;

/// <summary>Turns things on while something is in the socket beside it: water runs as long as a mug stands under the tap.</summary>
public class WFCHomeOnReceiveObject : WFBehaviour
{
    public RObject[] items = [];

    /// <summary>They show and hide. Otherwise they stay, and only become touchable and let their effects run.</summary>
    public bool disableObject;

    /// <summary>Effects take the colour of the thing.</summary>
    public bool colorPs;
    public WFCHomeSoundController? soundController;

    /// <summary>Whatever was touchable is not, and the other way round.</summary>
    public bool negateCurrentValue;

    /// <summary>The first time is silent.</summary>
    public bool disableFirstReceive = true;

    protected override void Started() => Run(Join());

    /// <summary>Things of other rooms are found a little later.</summary>
    Steps Join()
    {
        foreach (var item in items)
            while (!item.IsAssigned()) yield return Wait.Frame;
        if (items.Length == 0 || !Fill<WFSocket>(out var socket)) yield break;
        Sockets.Hear(this, socket, HandleOnReceivedObject, HandleRemovedObject);
        var held = socket.FirstChild;
        if (held != null)
            foreach (var effect in Effects()) ColorPs(held, effect);
        // Whatever lies here may have lain in an older piece of furniture, and whoever lay here may have left from the tray to another place.
        if (!disableObject) yield break;
        foreach (var item in items) item.Target?.Active = held != null;
    }

    void HandleOnReceivedObject(object sender, WFDraggableObject draggable) => SetItems(true, draggable);

    void HandleRemovedObject(object sender, WFDraggableObject draggable) => SetItems(false, draggable);

    void SetItems(bool value, WFDraggableObject draggable)
    {
        if (!disableFirstReceive) soundController.Live()?.HandleSound(value);
        foreach (var item in items)
        {
            if (item.Target is not { } thing) continue;
            if (disableObject) thing.Active = value;
            else if (thing.First<BoxCollider>() is { } touched) touched.Enabled = negateCurrentValue ? !touched.Enabled : value;
        }
        if (!disableObject && !disableFirstReceive) CheckPs(draggable, value);
        disableFirstReceive = false;
    }

    IEnumerable<ParticleEffect> Effects()
    {
        foreach (var item in items)
            foreach (var thing in item.Target?.First<WFCHomeOnClickObject>()?.objects ?? [])
                if (thing.Live()?.First<WFEInstantiateParticleSystem>()?.particleSys.Live() is { } effect) yield return effect;
    }

    void CheckPs(WFDraggableObject draggable, bool value)
    {
        foreach (var effect in Effects())
        {
            if (value) effect.Play(withChildren: false);
            else effect.Stop(withChildren: false);
            if (colorPs && value) ColorPs(draggable, effect);
            if (effect.Object.First<WFCHomeOnClickParticle>() is not { } bursting) continue;
            if (value) bursting.EnableListener(0);
            else bursting.DisableListener(effect.Duration);
        }
    }

    /// <summary>A thing carries its colour as a tint that nobody sees.</summary>
    static void ColorPs(WFDraggableObject draggable, ParticleEffect effect)
    {
        if (draggable.Object.First<SpriteDisplay>() is { Color: { A: 0 } tint }) effect.StartColor = tint with { A = effect.StartColor.A };
    }
}
