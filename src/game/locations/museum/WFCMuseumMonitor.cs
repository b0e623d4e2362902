namespace Wrenfold.Custom;

/// <summary>A press switches it on. Every few more change its picture, and after the last one it is off again.</summary>
public sealed class WFCMuseumMonitor : WFInteractive
{
    public List<Sprite> monitorStates = [];
    public SpriteDisplay? monitor;

    /// <summary>The picture that comes next; 0 while it is off.</summary>
    public int startIndex;
    public SoundClip? clickSound;

    /// <summary>How many presses change the picture.</summary>
    public int clickTimes = 3;
    int numberClicked;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        WFSoundManager.Instance?.Play(clickSound, is3D: true, target: Transform);
        if (startIndex > 0 && ++numberClicked < clickTimes) return;
        numberClicked = 0;
        monitor!.Enabled = startIndex < monitorStates.Count;
        if (monitor.Enabled) monitor.Sprite = monitorStates[startIndex++];
        else startIndex = 0;
    }
}
