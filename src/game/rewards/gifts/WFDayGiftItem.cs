namespace Wrenfold.Core;

/// <summary>A hidden thing that one day of the calendar brings. The camera goes where it appears.</summary>
public sealed class WFDayGiftItem : HiddenGift
{
    public const string PREFS_KEY = "DGifts";

    const float EffectTime = 4;

    protected override string PrefsKey => PREFS_KEY;

    public void AllocateGift()
    {
        Remember();
        ShowItsRoom();
        TakePlace();
        var about = Object;
        if (particleSystemTemplate.Live() is { } template)
        {
            about = PassingCopy.Show(template, WorldPosition3, life: EffectTime);
            PassingCopy.Sort(about, SortingLayer.S_DRAGGABLE, 32767);
        }
        TellAllocated(about);
        Remove();
    }
}
