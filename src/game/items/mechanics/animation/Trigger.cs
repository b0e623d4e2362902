namespace Wrenfold.Custom;

/// <summary>Lets something that happens elsewhere change what an animation does next. Its owner starts it once.</summary>
[Record]
public abstract class Trigger
{
    public WFBehaviour? trigger;
    public WFCMallAnim? target;

    public void Start()
    {
        if (trigger.Live() != null && target.Live() != null) Init();
    }

    protected abstract void Init();
}

/// <summary>Each time that one animation plays, another one gets its next interactive state.</summary>
[Record]
public sealed class StateTrigger : Trigger
{
    public string[] interactiveStates = [];
    public int currentIndex;

    protected override void Init()
    {
        if (trigger is WFCMallAnim source && interactiveStates.Length > 0) source.OnPlayAnimation += ShowNext;
    }

    void ShowNext(object sender)
    {
        IncreaseCurrentIndex();
        target.Live()?.SetInteractiveState(interactiveStates[currentIndex]);
    }

    public void IncreaseCurrentIndex() => currentIndex = currentIndex + 1 < interactiveStates.Length ? currentIndex + 1 : 0;
}

/// <summary>A press lets an animation jump at its next chance.</summary>
[Record]
public sealed class JumpTrigger : Trigger
{
    /// <summary>A second press takes it back.</summary>
    public bool revocable;
    public JumpTriggerState triggerState = new();

    protected override void Init()
    {
        if (trigger is WFClickableObject button) button.OnPointerDown += Press;
    }

    void Press(object sender, Vector2 position)
    {
        if (target.Live() is not { } animation) return;
        animation.isJumpTriggered = !revocable || !animation.isJumpTriggered;
        if (revocable) triggerState.SetTriggerState(animation.isJumpTriggered);
    }
}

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
