namespace Wrenfold.Custom;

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
