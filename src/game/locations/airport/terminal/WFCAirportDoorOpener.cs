/// <summary>
/// A sliding door that opens for whoever is carried up to it, or for a tap. Before it shuts, its lamps warn. It is shut
/// when a day begins.
/// </summary>
public sealed class WFCAirportDoorOpener : WFBehaviour
{
    const float SlideTime = 0.5f, OpenTime = 2, ShutTime = 0.6f, FlashTime = 0.2f;
    const int Flashes = 5;

    /// <summary>The place before the door.</summary>
    public WFSocket? Socket;
    public SceneObject? greenLights, redLights, leftDoor, rightDoor;
    public WFClickableObject? clickableR, clickableL;
    public SoundClip? openSound, closeSound;

    /// <summary>How far each leaf slides.</summary>
    public float myOpenedXPos;

    /// <summary>Who is held before the door right now.</summary>
    readonly HashSet<WFDraggableObject> guests = [];
    readonly OneRun run;
    readonly WorkLock leaves;
    float leftOrigin, rightOrigin;
    bool opened;

    public WFCAirportDoorOpener() => (run, leaves) = (new(this), new(this));

    protected override void Started()
    {
        (leftOrigin, rightOrigin) = (leftDoor!.Transform.Position.X, rightDoor!.Transform.Position.X);
        ShowGreen(false);
        Taps.Hear(this, clickableL, ClickedTheAirportDoor);
        Taps.Hear(this, clickableR, ClickedTheAirportDoor);
        SaveCare.Of(this).Settle(ShutAtOnce);
        Sockets.HearOver(this, Socket, enter: OpenAutomaticlyTheDoors, exit: CloseAutomaticallyTheDoors);
    }

    void OpenAutomaticlyTheDoors(object sender, WFDraggableObject guest, Vector2 position)
    {
        if (!guests.Add(guest) || guests.Count > 1) return;
        ShowGreen(true);
        run.Start(OpenDoors(openedManually: false));
    }

    void CloseAutomaticallyTheDoors(object sender, WFDraggableObject guest, Vector2 position)
    {
        guests.Remove(guest);
        if (guests.Count == 0) run.Start(CloseDoors());
    }

    void ClickedTheAirportDoor()
    {
        ShowGreen(true);
        run.Start(OpenDoors(openedManually: true));
    }

    Steps OpenDoors(bool openedManually)
    {
        if (!opened)
        {
            opened = true;
            leaves.Release();
            leaves.Take(clickableL, clickableR);
            WFSoundManager.Instance?.Play(openSound);
            Slide(myOpenedXPos);
        }
        if (!openedManually) yield break;
        yield return OpenTime;
        yield return Wait.Inner(CloseDoors());
    }

    Steps CloseDoors()
    {
        yield return OpenTime;
        yield return Wait.Inner(StartFlashingClose());
        WFSoundManager.Instance?.Play(closeSound, is3D: true, target: Transform);
        Slide(0);
        ShowGreen(false);
        opened = false;
        yield return ShutTime;
        leaves.Release();
    }

    Steps StartFlashingClose()
    {
        for (var flash = 0; flash < Flashes; flash++)
        {
            ShowGreen(flash % 2 == 1);
            yield return FlashTime;
        }
    }

    void Slide(float way)
    {
        Tweens.MoveTo(leftDoor!, new() { X = leftOrigin - way, Time = SlideTime, Owner = this });
        Tweens.MoveTo(rightDoor!, new() { X = rightOrigin + way, Time = SlideTime, Owner = this });
    }

    void ShowGreen(bool green)
    {
        greenLights!.Active = green;
        redLights!.Active = !green;
    }

    /// <summary>The leaves are saved where they are, and an open one must not pass for a shut one.</summary>
    void ShutAtOnce()
    {
        run.Stop();
        guests.Clear();
        Slide(0);
        Glide.Finish(this);
        ShowGreen(false);
        opened = false;
        leaves.Release();
    }
}
