using System.Globalization;

namespace Wrenfold.Custom;

/// <summary>The most points that anybody ever had in a turn. A data holder keeps them from day to day.</summary>
public sealed class WFCFrimble1HighScore : WFBehaviour, IHeir
{
    public int highScore;
    public WorldText? textField;
    public RComponent? rDataHolder;

    /// <summary>Celebrates a new one.</summary>
    public WFEInstantiateParticleSystem? instantiateParticleSystem;
    WFEDataHolder? dataHolder;

    void IHeir.Inherit(Component former) => highScore = ((WFCFrimble1HighScore)former).highScore;

    protected override void Started() => SaveCare.Of(this).Refresh(_ => Read());

    /// <summary>What was won on another day is no news.</summary>
    void Read()
    {
        dataHolder = dataHolder.Live() ?? rDataHolder?.GetTarget<WFEDataHolder>();
        highScore = Math.Max(highScore, dataHolder.Live()?.ints ?? 0);
        Show();
    }

    public void UpdateHighScore(int value)
    {
        if (value <= highScore) return;
        highScore = value;
        Show();
        if (dataHolder.Live() is { } holder) holder.ints = value;
        instantiateParticleSystem.Live()?.Play();
    }

    public void ResetHighScore()
    {
        highScore = 0;
        Show();
    }

    void Show()
    {
        if (textField.Live() is { } shown) shown.Text = highScore.ToString(CultureInfo.InvariantCulture);
    }
}
