/*
 * Shows either the closed or the opened drawer object, by one stored flag. Each has its own
 * clickable, so a tap on the one brings up the other. Started shows the stored state without a
 * sound.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>A drawer. What lies in it is put away with it, but nobody is shut in.</summary>
public sealed class WFCBeautyContestSalonDrawer : WFBehaviour
{
    public WFClickableObject? drawerClosedClickable, drawerOpenedClickable;
    public SceneObject? closedDrawerGO, openedDrawerGO;
    public SoundClip? openSound, closeSound;

    [Stored] bool isOpen;

    protected override void Started()
    {
        Show();
        Taps.Hear(this, drawerClosedClickable, () => Set(true));
        Taps.Hear(this, drawerOpenedClickable, () => Set(false));
    }

    void Set(bool open)
    {
        isOpen = open;
        WFSoundManager.Instance?.Play(open ? openSound : closeSound);
        Show();
        // Comes after Show, so the opened drawer is already inactive when LetOut gets it.
        if (!open && openedDrawerGO.Live() is { } drawer) StandingRoom.LetOut(drawer);
    }

    void Show()
    {
        closedDrawerGO.Live()?.Active = !isOpen;
        openedDrawerGO.Live()?.Active = isOpen;
    }
}
