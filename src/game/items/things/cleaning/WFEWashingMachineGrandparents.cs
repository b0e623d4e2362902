namespace Wrenfold.Extensions;

/// <summary>
/// Washes what is in its drum, behind a locked door, and uses up its soap meanwhile. A press starts it and ends it.
/// </summary>
public sealed class WFEWashingMachineGrandparents : WFInteractive
{
    const float ConsumeInterval = 0.1f;

    /// <summary>The drum.</summary>
    public WFSocket? washingSocket;

    /// <summary>Shows only while it washes.</summary>
    public AnimatorComponent? washingAnimation;
    public WFClickableObject? washingDoor;
    public SoundClip? buttonPush, washingSound, finishSound;

    /// <summary>Seconds that a wash takes.</summary>
    public float washingTime = 20;

    /// <summary>The lamp, and what it looks like from press to press.</summary>
    public SpriteDisplay? lightSpriteRenderer;
    public List<Sprite> lightTextures = [];
    public int lightIndex;
    public WFSocket? traySocket;

    /// <summary>How much soap there is, as their width, between none and all.</summary>
    public Transform? trayPowder;
    public Vector2 powderMinMax = new(0.2f, 1);
    public Transform? traySoftener;
    public Vector2 softenerMinMax = new(0.2f, 1);

    /// <summary>What a step of a wash takes of each.</summary>
    public float washingConsume = 0.01f;
    public bool isOn;
    [Unsaved] public Action? OnWashingMachineOn;

    readonly OneRun consuming;
    WFEDoor? washDoor;
    WFClickableObject? button;
    OwnedSound? ac;

    public WFEWashingMachineGrandparents() => consuming = new(this);

    bool powderIsFull => trayPowder!.LocalScale.X >= powderMinMax.Y;
    bool softenerIsFull => traySoftener!.LocalScale.X >= softenerMinMax.Y;

    protected override void Started()
    {
        ac = new(this, washingSound, loop: true);
        button = GetObject<WFClickableObject>();
        Touches.Hear(this, button, up: Button_OnPointerUp);
        washDoor = washingDoor.Live()?.Object.First<WFEDoor>();
        if (washDoor.Live() is { } door)
        {
            door.onOpening += WashDoor_onOpening;
            AtEnd(() => door.onOpening -= WashDoor_onOpening);
        }
        if (traySocket.Live() is { } tray && trayPowder.Live() != null && traySoftener.Live() != null)
            Sockets.HearOver(this, tray, hold: TraySocket_OnDraggableHoldOverMe);
        InitLight();
        Show(false);
        if (!isOn) return;
        // It was washing when the game was closed, and washes anew.
        isOn = false;
        // The press moves its lamp on, and that shines already.
        lightIndex = Math.Max(0, lightIndex + lightTextures.Count - 1);
        Button_OnPointerUp(this, WorldPosition);
    }

    void InitLight()
    {
        if (lightTextures.IndexOf(lightSpriteRenderer.Live()?.Sprite!) is >= 0 and var shown) lightIndex = shown;
    }

    void SetLight()
    {
        if (lightTextures.Count == 0 || lightSpriteRenderer.Live() is not { } lamp) return;
        lightIndex = (lightIndex + 1) % lightTextures.Count;
        lamp.Sprite = lightTextures[lightIndex];
    }

    void Button_OnPointerUp(object sender, Vector2 position)
    {
        Log.Info("BUTTON PUSHED");
        WFSoundManager.Instance?.Play(buttonPush, is3D: true, target: Transform);
        // Whatever becomes of the laundry meanwhile, a wash comes to its end.
        if (!isOn && (washingSocket.Live() is not { NumOfChilds: > 0 } || washDoor.Live() is { open: true })) return;
        CancelCalls();
        isOn = !isOn;
        SetLight();
        Show(isOn);
        if (isOn)
        {
            CallLater(nameof(StopWashing), washingTime);
            consuming.Start(Consume());
            OnWashingMachineOn?.Invoke();
            return;
        }
        consuming.Stop();
        WFSoundManager.Instance?.Play(finishSound, is3D: true, target: Transform);
    }

    /// <summary>Washing or not: what turns, what hums and who may open the door.</summary>
    void Show(bool washes)
    {
        if (washDoor.Live() is { } door)
        {
            door.isControlled = washes;
            if (!washes && door.Fill<BoxCollider>(out var touched)) touched.Enabled = true;
        }
        if (washingAnimation.Live() is { } turning) turning.Object.Active = washes;
        ac?.Set(washes);
    }

    public void StopWashing() => Button_OnPointerUp(this, WorldPosition);

    void WashDoor_onOpening(object sender)
    {
        Log.Info("DOOR OPENING");
        CloseDoor();
    }

    /// <summary>Nobody opens it while there is water inside.</summary>
    void CloseDoor()
    {
        if (!isOn || washDoor.Live() is not { } door) return;
        door.SetCollider(false);
        door.Close(true);
    }

    void TraySocket_OnDraggableHoldOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (draggable.Object.First<WFEWashingPowder>() is not { } box) return;
        var tray = box.type switch
        {
            WFEWashingPowder.item.powder when !powderIsFull => trayPowder,
            WFEWashingPowder.item.softener when !softenerIsFull => traySoftener,
            _ => null,
        };
        if (tray == null) return;
        if (isOn && !consuming.IsRunning) consuming.Start(Consume());
        tray.LocalScale += new Vector3(box.fillSpeed, 0, 0);
    }

    Steps Consume()
    {
        if (trayPowder.Live() is not { } powder || traySoftener.Live() is not { } softener)
        {
            StopWashing();
            yield break;
        }
        for (var isLeft = true; isLeft;)
        {
            yield return ConsumeInterval;
            isLeft = Take(powder, powderMinMax.X) | Take(softener, softenerMinMax.X);
            yield return Wait.Frame;
        }
    }

    bool Take(Transform tray, float least)
    {
        if (tray.LocalScale.X <= least) return false;
        tray.LocalScale -= new Vector3(washingConsume, 0, 0);
        return true;
    }
}
