namespace Wrenfold.Custom.Police;

/// <summary>Brings the thing of the spawner beside it again, some time after it has left play.</summary>
public sealed class WFCPoliceSandSpawner : WFBehaviour
{
    const float Pause = 20, PauseAfterLoad = 5, Look = 4;

    /// <summary>One is due.</summary>
    public bool isGenerating;
    public bool wasDestroyed;

    /// <summary>Knows whether the thing that waits was broken. Without one it was not.</summary>
    public ContentMachine? stateMachine;

    WFClickSpawner? spawner;

    /// <summary>The first time, the sand pit says where.</summary>
    bool HasComeOut => spawner!.spawnTarget != spawner.Transform;

    protected override void Started()
    {
        if (!Fill(out spawner)) return;
        stateMachine = stateMachine.Live() ?? Object.FirstBelow<ContentMachine>(inactiveToo: true);
        HandOut.Of(this, spawner)?.OnBack(_ => Expect(Pause));
        SaveCare.Of(this).Refresh(AfterLoad);
    }

    void Expect(float seconds)
    {
        isGenerating = true;
        CancelCalls(nameof(GenerateItem));
        CallLater(nameof(GenerateItem), seconds);
    }

    void GenerateItem()
    {
        // Somebody may have put something else there.
        if (spawner!.spawnTarget.Live()?.Object.First<WFSocket>() is { Count: > 0 }) Expect(Pause);
        else isGenerating = !spawner.GenerateNewItem() && spawner.AvailItemsCount > 0;
    }

    void AfterLoad(bool isNew)
    {
        // What somebody has dug up and thrown away in another place waits here by now.
        if (isGenerating || HasComeOut && spawner!.AvailItemsCount > 0) Expect(PauseAfterLoad);
        CancelCalls(nameof(GenerateAfterLoad));
        CallLater(nameof(GenerateAfterLoad), Look);
    }

    void GenerateAfterLoad()
    {
        if (Object.FirstBelow<WFDraggableObject>(inactiveToo: true) == null || stateMachine.Live()?.Find<SwitchVariable>(nameof(wasDestroyed)) is not { } broken) return;
        wasDestroyed = broken.Value;
        if (wasDestroyed) GenerateItem();
    }
}
