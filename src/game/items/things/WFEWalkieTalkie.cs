/*
 * Switches the lamp with each receive and removal, and plays a random voice when it enters a hover
 * area. The character found last is remembered until the removal from a socket, and a cooldown
 * spaces the voices.
 */
namespace Wrenfold.Extensions;

/// <summary>Is lit in every slot, clicks in a hand, and held to somebody's ear it brings a voice like theirs.</summary>
public sealed class WFEWalkieTalkie : WFInteractive
{
    const float Pause = 1;

    public List<SoundClip> maleSounds = [], femaleSounds = [];
    public SpriteDisplay? onSprite;
    public SoundClip? onSound, offSound;
    public WFSocketTag leftHand = new(), rightHand = new();

    WFECharacterController? character;
    bool cooldown;

    protected override void OnOverSocketRecieve(object sender, WFSocket socket) => Light(socket, true, socket.IsPlayingSoundThisReceive);

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        Light(socket, false, true);
        character = null;
    }

    void Light(WFSocket socket, bool on, bool clicks)
    {
        if (onSprite.Live() is { } lamp) lamp.Enabled = on;
        // Sockets without one of the two hand tags change the lamp silently.
        if (clicks && (socket.HasTag(leftHand.socketTag) || socket.HasTag(rightHand.socketTag))) WFSoundManager.Instance?.Play(on ? onSound : offSound);
    }

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        if (cooldown) return;
        // Set before a speaker is looked for, so a hover that finds nobody also starts the pause.
        cooldown = true;
        CallLater(nameof(Cooldown), Pause);
        // Without a character above this hover area, the one found before speaks again.
        character = hover.Object.FirstAbove<WFECharacterController>() ?? character;
        if (character.Live() is not { } speaker) return;
        var voices = speaker.gender == CharacterGender.Male ? maleSounds : femaleSounds;
        if (voices.Count > 0) WFSoundManager.Instance?.Play(voices[Chance.Int(0, voices.Count)]);
    }

    void Cooldown() => cooldown = false;
}
