namespace Wrenfold.Custom.Airport;

/// <summary>Keeps what has been unlocked, in that order, and tells the screen that shows it.</summary>
public abstract class UnlockList : WFBehaviour
{
    /// <summary>By their places among the children here.</summary>
    public List<int> unlockedIndices = [];

    protected override void Started() => SaveCare.Of(this).Refresh(_ => UpdateIndices());

    /// <summary>What was won twice counts once.</summary>
    public void Unlock(int index)
    {
        if (!unlockedIndices.Contains(index)) unlockedIndices.Add(index);
        UpdateIndices();
    }

    public void UpdateIndices() => Show([.. unlockedIndices.Distinct()]);

    private protected abstract void Show(int[] unlocked);
}
