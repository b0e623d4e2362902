namespace Wrenfold.Custom;

/// <summary>A socket that rides along under one object, and is saved under another.</summary>
public sealed class WFCFrimble1StaticSocket : WFBehaviour
{
    public RObject inGameParent = new(), onSaveParent = new();

    protected override void Started() => RefWait.When(this, Join, inGameParent, onSaveParent);

    void Join() => SaveCare.Of(this).Settle(BeforeSave).Resume(AfterLoad).Refresh(_ => AfterLoad());

    void BeforeSave()
    {
        if (onSaveParent.Target is { } place) WFUtilities.SetParent(Object, place);
    }

    void AfterLoad() => Run(GoBack());

    /// <summary>When everything else has found its place.</summary>
    Steps GoBack()
    {
        yield return Wait.EndOfFrame;
        if (inGameParent.Target is { } place) WFUtilities.SetParent(Object, place);
    }
}
