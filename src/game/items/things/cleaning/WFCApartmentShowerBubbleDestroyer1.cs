namespace Wrenfold.Custom.Airport;

/// <summary>Rinses the foam off all who sit in a bathtub, and the mud off pets, now and then while its water runs. Then they shine.</summary>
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
            if (held.Object.First<Creature>() is not { IsAway: false } guest) continue;
            if (guest.Object.First<WashableBody>() is { isShowParticle: false } skin) skin.ShowCleanParticle();
            guest.removeShampooPS();
        }
    }
}
