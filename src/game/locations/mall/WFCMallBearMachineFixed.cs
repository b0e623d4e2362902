/*
 * Keeps three things in step: the bear in the socket, the screen picture and costumeIndex. The
 * bear itself holds the choice, as whichever of its pictures from child 1 on is active, so the
 * index is read from it when it arrives or is found there by Init. Button presses then move the
 * index, and switch screen and bear together. With no bear, the screen shows picture 0 and presses
 * do nothing.
 */
namespace Wrenfold.Custom;

/// <summary>
/// Dresses a toy bear that carries its costumes with it: the first picture is the bear, and each further one a costume. Two
/// buttons step through them, and a screen shows the chosen one.
/// </summary>
public sealed class WFCMallBearMachineFixed : WFBehaviour
{
    /// <summary>The first one stands for none.</summary>
    public Costume[] costumes = [];

    /// <summary>The pictures of the screen lie below it, in the same order.</summary>
    public RObject rScreensParent = new();
    public RComponent rLeftButton = new(), rRightButton = new();
    public WFSocket? socket;
    public WFEInstantiateParticleSystem? psInst;
    public SoundClip? sound;

    WFDraggableObject? currentItemInSocket;
    int costumeIndex;

    protected override void Started()
    {
        foreach (var costume in costumes) costume.Unlock();
        Sockets.Hear(this, socket, HandleDraggableReceived, HandleDraggableRemoved);
        RefWait.When(this, JoinButtons, rLeftButton, rRightButton);
        SaveCare.Of(this).Refresh(Init);
    }

    void JoinButtons()
    {
        Touches.Hear(this, rLeftButton.GetTarget<WFClickableObject>(), down: HandleButtonLeft);
        Touches.Hear(this, rRightButton.GetTarget<WFClickableObject>(), down: HandleButtonRight);
    }

    void Init(bool isNew)
    {
        // A bear already in the socket takes the same path as one just put in, so index and screen
        // follow what it wears.
        if (socket.Live()?.FirstChild is { } bear) HandleDraggableReceived(this, bear);
        else ShowOnly(0);
    }

    void HandleDraggableReceived(object sender, WFDraggableObject bear)
    {
        currentItemInSocket = bear;
        ShowOnly(costumeIndex = GetCurrentCostumeIndex());
    }

    void HandleDraggableRemoved(object sender, WFDraggableObject bear)
    {
        // costumeIndex keeps its old value; presses stop at the missing bear, and the next one
        // sets it anew.
        currentItemInSocket = null;
        ShowOnly(0);
    }

    int GetCurrentCostumeIndex()
    {
        // Child 0 is the bear itself, so the search begins at 1, and 0 means that no costume is
        // active.
        if (currentItemInSocket.Live()?.Sprites is not { } looks) return 0;
        for (var i = 1; i < looks.NumOfChilds; i++)
            if (looks.Transform.Children[i].Object.Active) return i;
        return 0;
    }

    void HandleButtonLeft(object sender, Vector2 position) => SwitchCostume(false);

    void HandleButtonRight(object sender, Vector2 position) => SwitchCostume(true);

    void SwitchCostume(bool toRight)
    {
        if (currentItemInSocket.Live() is not { } bear) return;
        var next = costumeIndex;
        // Locked costumes are passed over, and the ends wrap: of four, right from 3 gives 0, and
        // left from 0 gives 3. The last turn is back at the present costume, so the search ends
        // even if no other is unlocked.
        for (var turn = 0; turn < costumes.Length; turn++)
        {
            next += toRight ? 1 : -1;
            if (next >= costumes.Length) next = 0;
            if (next < 0) next = costumes.Length - 1;
            if (!costumes[next].IsUnlocked) continue;
            ShowOnly(costumeIndex = next);
            // From 1, so that the bear's own picture stays on; with next at 0 every costume goes
            // off.
            if (bear.Sprites is { } looks) SetChildren(looks.Object, next, from: 1);
            Sparkle();
            WFSoundManager.Instance?.Play(sound);
            return;
        }
    }

    /// <summary>Each press anew, however fast they come.</summary>
    void Sparkle()
    {
        if (psInst.Live()?.Object.FirstBelow<ParticleEffect>() is not { } sparkles) return;
        sparkles.Stop();
        sparkles.Play();
    }

    void ShowOnly(int screen)
    {
        if (rScreensParent.Target is { } screens) SetChildren(screens, screen, from: 0);
    }

    static void SetChildren(SceneObject parent, int shown, int from)
    {
        for (var i = from; i < parent.Transform.Children.Count; i++) parent.Transform.Children[i].Object.Active = i == shown;
    }
}
