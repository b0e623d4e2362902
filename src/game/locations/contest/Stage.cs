namespace Wrenfold.Custom.BeautyContest;

/// <summary>Where a contestant stands, and what cheers them when they win.</summary>
[Record]
public sealed class Stage
{
    /// <summary>What rises with its guest; its picture is gold or silver.</summary>
    public SceneObject? stageObject;
    public SceneObject? lightUnderWinner, lightAboveWinner;
    public Transform? bottomPosition, topPosition;
    public WFEInstantiateParticleSystem? confettiParticle, smokeParticle;
    public WFSocket? characterHolderSocket;

    public WFDraggableObject? Guest => characterHolderSocket.Live()?.FirstChild;

    internal TwoPlaces? Lift { get; set; }

    internal void Cheer(bool on)
    {
        lightUnderWinner.Live()?.Active = on;
        lightAboveWinner.Live()?.Active = on;
        Shower(on);
    }

    internal void Shower(bool on)
    {
        confettiParticle.Live()?.Set(on);
        smokeParticle.Live()?.Set(on);
    }
}
