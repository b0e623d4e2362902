namespace Wrenfold.Custom.Street;

/// <summary>A dish that rises from behind the counter for a pulled tooth, and takes it away.</summary>
public sealed class WFCStreetDentistMiniGameTray : WFBehaviour
{
    const float MoveTime = 0.3f;

    /// <summary>In relation to the parent.</summary>
    public Vector2 hiddenPos, shownPos;

    /// <summary>Lies in it after a drop.</summary>
    public SceneObject? tooth;

    readonly OneRun showing, taking;
    WFCStreetDentistMiniGameManager? miniGame;

    public WFCStreetDentistMiniGameTray() => (showing, taking) = (new(this), new(this));

    public void Init(WFCStreetDentistMiniGameManager manager)
    {
        miniGame = manager;
        showing.Stop();
        taking.Stop();
        Glide.Stop(this);
        LocalPosition = hiddenPos;
        tooth!.Active = false;
    }

    public void Show() => showing.Start(Come());

    Steps Come()
    {
        while (tooth!.Active) yield return Wait.Frame;
        Glide.LocalPlace(this, Object, shownPos, MoveTime, Ease.InSine);
    }

    /// <summary>The pliers rest within its reach, so whoever just lets go of them finds them empty as well.</summary>
    protected override void TriggerLasts(Collider other)
    {
        if (miniGame.Live() is not { pliers: { hasTooth: true } pliers } || other != miniGame!.pliersTrigger || tooth!.Active) return;
        pliers.hasTooth = false;
        taking.Start(Take());
    }

    Steps Take()
    {
        tooth!.Active = true;
        WFSoundManager.Instance?.Play(miniGame!.dropToothSound, is3D: true, target: Transform);
        yield return 0.1f;
        Glide.LocalPlace(this, Object, hiddenPos, MoveTime, Ease.OutSine);
        yield return 1;
        tooth.Active = false;
    }
}
