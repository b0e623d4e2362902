namespace Wrenfold.Core;

/// <summary>Shows which version of which app runs on what, for whoever reports a fault.</summary>
public sealed class UIVersion : LastingSingleton<UIVersion>
{
    public LabelElement? versionText;

    public LabelElement? VersionText => versionText.Live() ?? (versionText = Object.FirstBelow<LabelElement>());

    protected override void Started() => ShowVersion();

    public void ShowVersion()
    {
        if (VersionText is not { } label || RuntimeGameInformations.Instance is not { } app) return;
        label.Text = string.Concat(app.Version, app.BuildVersion, RuntimeGameInformations.OS, RuntimeGameInformations.OSVersion, FrameworkDirectories.SharingVersion);
    }
}
