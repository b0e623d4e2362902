namespace Wrenfold.Custom.FireStation;

/// <summary>A bin in the street. It takes things while its lid is open.</summary>
public sealed class WFCFireStationMissionTrash : WFInteractive
{
    public WFSocket? trashSocket;
    public SoundClip? sound;

    /// <summary>The lid.</summary>
    public WFEClickObjectAnimation? trashAnimation;

    OwnedSound? ac;

    protected override void Started()
    {
        ac = new(this, sound);
        new StateGate(this).WhenOpen(trashSocket.Live()).Follow(trashAnimation);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        trashAnimation.Live()?.PlayAnimation(true);
        ac!.Play();
    }
}
