namespace Wrenfold.Extensions;

/// <summary>
/// Nobody would find where the music comes from that a friend has taken along: tells what plays when whoever holds it waits in
/// the tray, and when they are back.
/// <code>QuietInTray.Hear(this, quiet => song.IsMuted = quiet);</code>
/// </summary>
public static class QuietInTray
{
    public static void Hear(Component owner, Action<bool> changed)
    {
        if (owner.Object.FirstAbove<WFDraggableObject>() is not { IsCreature: false } thing) return;
        var isQuiet = false;
        var tray = new TrayWatch(isInWorld => SetQuiet(!isInWorld));
        Things.Hear(owner, thing, come: Follow, leave: Leave);
        owner.AtEnd(() => tray.Follow(null));
        if (thing.CurrentSocketParent is { } held) Follow(thing, held);

        void Follow(object sender, WFSocket socket)
        {
            var holder = socket.Object.FirstAbove<Creature>();
            tray.Follow(holder);
            SetQuiet(holder?.IsInMenu() == true);
        }

        void Leave(object sender, WFSocket socket)
        {
            tray.Follow(null);
            SetQuiet(false);
        }

        void SetQuiet(bool quiet)
        {
            if (quiet == isQuiet) return;
            isQuiet = quiet;
            changed(quiet);
        }
    }
}
