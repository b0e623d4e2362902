/*
 * Puts the app's version, its build and the system it runs on into a label that stays through
 * scene changes. The newest instance counts: on creation it removes the older one and takes over
 * Instance, and the text is written when it starts.
 */
namespace Wrenfold;

/// <summary>Shows which version of which app runs on what, for whoever reports a fault.</summary>
public sealed class UIVersion : Behaviour
{
    const string SEPARATOR = "";

    public static UIVersion? Instance { get; private set; }

    public LabelElement? versionText;

    public LabelElement? VersionText => versionText.Live() ?? (versionText = Object.FirstBelow<LabelElement>());

    protected override void Created()
    {
        Scenes.KeepAlive(Object);
        if (Instance.Live() is { } older) older.Object.Remove();
        Instance = this;
    }

    protected override void Started() => ShowVersion();

    public void ShowVersion()
    {
        // Without a label or the app's information the old text stays; ShowVersion can be called
        // again later.
        if (VersionText is not { } label || RuntimeGameInformations.Instance is not { } app) return;
        label.Text = string.Join(SEPARATOR, app.Version, app.BuildVersion, RuntimeGameInformations.OS, RuntimeGameInformations.OSVersion, FrameworkDirectories.SharingVersion);
    }
}
