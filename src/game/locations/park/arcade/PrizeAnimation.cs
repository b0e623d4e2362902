namespace Wrenfold.Custom;

/// <summary>One part of a prize display, which grows into view and may start others.</summary>
[Record]
public class PrizeAnimation
{
    /// <summary>Starts by itself, not after another one.</summary>
    public bool isActive = true;
    public bool setActiveOnStart;
    public SceneObject? animatedObject;

    /// <summary>Its scale at the end; of one that swings, the angles to each side.</summary>
    public Vector3 value;
    public float delay, time = 0.5f;
    public Ease easetype = Ease.Linear;
    public Loop looptype;

    /// <summary>Those that grow with it and after it.</summary>
    public int onStartScaleToIndex = -1, onCompleteScaleToIndex = -1;
    public SoundClip? sound;
}
