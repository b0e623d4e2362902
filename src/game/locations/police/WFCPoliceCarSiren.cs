namespace Wrenfold.Custom.Police;

/// <summary>The light that sits on the patrol car glows from the morning on.</summary>
public sealed class WFCPoliceCarSiren : Behaviour
{
    protected override void Started() => Object.First<WFSocket>()?.FirstChild.Live()?.Object.First<ContentMachine>()?.Send("ev0");
}
