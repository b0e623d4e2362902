/*
 * Counts presses and lets a live spawner make a new item, with a sound, once the count passes
 * maxNumClicked.
 */
namespace Wrenfold.Custom;

/// <summary>Every third press prints a ticket.</summary>
public sealed class WFCMuseumTicketMachine : WFInteractive
{
    public WFClickSpawner? spawner;
    public SoundClip? ticket;
    int numClicked;
    readonly int maxNumClicked = 2;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // Counts 1 and 2 return; 3 goes on and starts over.
        if (++numClicked <= maxNumClicked) return;
        numClicked = 0;
        WFSoundManager.Instance?.Play(ticket);
        spawner.Live()?.GenerateNewItem();
    }
}
