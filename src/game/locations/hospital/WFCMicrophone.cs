namespace Wrenfold.Custom.Hospital;

/// <summary>What a microphone looks like, and how long it listens. Whoever records with it reads that here.</summary>
public sealed class WFCMicrophone : WFInteractive
{
    public SceneObject? used, unused;
    public PictureElement? progress;

    /// <summary>In seconds.</summary>
    public float recordingTime = 5;
}
