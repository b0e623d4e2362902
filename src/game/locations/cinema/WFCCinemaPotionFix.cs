namespace Wrenfold.Custom.Cinema;

/// <summary>The spawner beside it has its potion out in the morning, and brings it again at each pull of a lever.</summary>
public sealed class WFCCinemaPotionFix : WFBehaviour
{
    public RComponent leverClickable = new();

    protected override void Started()
    {
        if (!Fill<WFClickSpawner>(out var spawner)) return;
        RefWait.When(this, () => Taps.Hear(this, leverClickable.GetTarget<WFClickableObject>(), () => spawner.GenerateNewItem()), leverClickable);
        SaveCare.Of(this).Refresh(_ => spawner.GenerateNewItem(), delay: 0.1f);
    }
}
