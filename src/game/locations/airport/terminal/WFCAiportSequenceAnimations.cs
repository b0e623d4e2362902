namespace Wrenfold.Custom.Airport;

/// <summary>Does one thing after the other, another with each tap, each with its sound. What runs on rests while nobody looks.</summary>
public sealed class WFCAiportSequenceAnimations : TapReaction
{
    public WFCMallAnim? anim;

    /// <summary>The states, and a sound for each.</summary>
    public string[] states = [];
    public SoundClip[] stateSounds = [];

    /// <summary>Which one shows.</summary>
    public int currentState;

    protected override void Started()
    {
        if (anim.Live() is { loop: true, room: { } room }) _ = new InRoom(this, name => name == room.RoomName, OnRoomChanged);
    }

    protected override void Tapped(Vector2 position)
    {
        currentState = new Ring(states.Length).Next(currentState);
        WFSoundManager.Instance?.Play(stateSounds[currentState]);
        anim!.Play(states[currentState]);
    }

    void OnRoomChanged(bool shows) => anim!.Play(states[shows ? currentState : 0]);
}
