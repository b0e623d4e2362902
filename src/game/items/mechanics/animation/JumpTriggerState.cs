namespace Wrenfold.Custom;

/// <summary>Shows whether a jump is to come.</summary>
[Record]
public sealed class JumpTriggerState
{
    public SpriteDisplay? spriteRenderer;
    public Sprite? jumpOnState, jumpOffState;

    public void SetTriggerState(bool isJumpTriggered)
    {
        if (spriteRenderer.Live() is not { } display) return;
        if (isJumpTriggered && jumpOnState.Live() is { } on) display.Sprite = on;
        else if (jumpOffState.Live() is { } off) display.Sprite = off;
    }
}
