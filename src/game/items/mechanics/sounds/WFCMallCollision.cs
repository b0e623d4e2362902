namespace Wrenfold.Custom;

/// <summary>Plays the sound beside it whenever something lands on its surface: a mat rings for everybody who comes.</summary>
public sealed class WFCMallCollision : WFBehaviour
{
    WFCMallSoundManager? soundManager;

    protected override void Started()
    {
        Fill(out soundManager);
        if (Fill<WFPlacementCollider>(out var placement)) placement.OnCollision += OnCollision;
    }

    void OnCollision(object sender, Contact collision) => soundManager.Live()?.Play(0);
}
