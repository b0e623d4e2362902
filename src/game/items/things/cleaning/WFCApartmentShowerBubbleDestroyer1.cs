namespace Wrenfold.Custom.Airport;

/// <summary>Rinses the foam off all who sit in a bathtub, now and then while its water runs, and then they shine.</summary>
public sealed class WFCApartmentShowerBubbleDestroyer1 : WFBehaviour
{
    const float Checks = 12;

    public RComponent bathtubSocket = new();

    WFEInstantiateParticleSystem? part;

    protected override void Started()
    {
        FillFromCildren(out part);
        CallEvery(nameof(CheckShampoo), Checks, Checks);
    }

    public bool ShowerIsOn() => part.Live()?.particleSys.Live() is { IsPlaying: true };

    void CheckShampoo()
    {
        if (!ShowerIsOn() || bathtubSocket.GetTarget<WFSocket>() is not { } bathtub) return;
        foreach (var held in bathtub.DraggablesList)
        {
            if (held.Object.First<WFECharacterController>() is not { IsAway: false } person) continue;
            if (person.Object.First<WashableBody>() is { isShowParticle: false } skin) skin.ShowCleanParticle();
            person.removeShampooPS();
        }
    }
}
