namespace Wrenfold.Custom;

/// <summary>Lights that take turns, and a sound that goes round.</summary>
public sealed class GPSMapCarSiren : Behaviour
{
    public WFClickableObject? clickable;
    public bool isOpen;
    public SceneObject[] objects = [];
    public SoundClip? sirenLoop;

    /// <summary>Seconds for each light.</summary>
    public float speed = 0.1f;
    [Unsaved] byte index;
    OwnedSound? loop;

    protected override void Created()
    {
        Touches.Hear(this, clickable, down: PointerDown);
        loop = new(this, sirenLoop, loop: true);
        if (isOpen) CallLater(nameof(Next), speed);
    }

    protected override void Started() => loop?.Set(isOpen);

    void PointerDown(object sender, Vector2 position)
    {
        if (isOpen)
        {
            loop?.Stop();
            CancelCalls(nameof(Next));
            foreach (var light in objects) light.Active = false;
        }
        else
        {
            loop?.Play();
            CallLater(nameof(Next), speed);
        }
        isOpen = !isOpen;
    }

    public void Next()
    {
        CallLater(nameof(Next), speed);
        for (var i = 0; i < objects.Length; i++) objects[i].Active = i == index;
        index = index + 1 < objects.Length ? (byte)(index + 1) : (byte)0;
    }
}
