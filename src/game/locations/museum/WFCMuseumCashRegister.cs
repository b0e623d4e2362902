namespace Wrenfold.Extensions;

/// <summary>After some presses its drawer opens and money comes out; one more shuts it.</summary>
public sealed class WFCMuseumCashRegister : WFInteractive
{
    public SoundClip? openSound, closeSound;
    public WFClickSpawner? spawner;
    public int numberTimesClicked, clickTimeNeeded = 3;

    /// <summary>The states of its animator.</summary>
    public string open = "open", close = "close";
    public bool isOpen;
    AnimatorComponent? drawer;

    protected override void Started()
    {
        if (Fill(out drawer)) drawer.Play(isOpen ? open : close, 1);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (!isOpen && ++numberTimesClicked < clickTimeNeeded) return;
        numberTimesClicked = 0;
        isOpen = !isOpen;
        drawer.Live()?.Play(isOpen ? open : close);
        WFSoundManager.Instance?.Play(isOpen ? openSound : closeSound);
        if (isOpen) spawner.Live()?.GenerateNewItem();
    }
}
