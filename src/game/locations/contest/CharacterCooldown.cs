namespace Wrenfold.Custom.BeautyContest;

/// <summary>Somebody who rests after a contest.</summary>
sealed class CharacterCooldown(WFDraggableObject character, float cooldown, bool isInSocket)
{
    public readonly WFDraggableObject character = character;
    public readonly float cooldown = cooldown;

    /// <summary>On a podium, where nobody can compete meanwhile.</summary>
    public bool isInSocket = isInSocket;
    public bool isCoolingDown;
}
