namespace Wrenfold.Custom.Bakery;

/// <summary>
/// Makes the cake beside it fit for a <see cref="WFCCakeBuilderUpdated"/>. While a finger carries it, a faint copy shows
/// where it would stand.
/// </summary>
public sealed class WFCCakeDecorHandler : WFInteractive
{
    const string Bag = "Paper bag";
    const int NoKind = -1;
    const float Faint = 0.25f;

    readonly List<GhostCopy> _generatedPreviews = [];
    WFCBakeryCakeHandlerv2? cake;

    public WFCBakeryCakeHandlerv2 Cake => cake.Live() ?? (cake = Object.First<WFCBakeryCakeHandlerv2>()!);

    public CakePlaces Places => Cake.Places;

    /// <summary>All its slices are there, and no other cake is part of it.</summary>
    public bool IsFull => Cake is { IsWhole: true, accepted: 0 };

    /// <summary>Only cakes of one kind stand on each other.</summary>
    public int Kind => Object.First<WFEDataHolder>()?.ints ?? NoKind;

    protected override void Started() => SocketFilter.Refuse(this, Cake.Thing, IgnorePaperBagsInterogations);

    protected override void Removed()
    {
        base.Removed();
        HidePreviews();
    }

    /// <summary>It would soak through.</summary>
    static bool IgnorePaperBagsInterogations(WFSocket socket) => socket.DraggableParent?.Name.Contains(Bag) == true;

    /// <summary>Fingers mean the whole stand.</summary>
    internal void StandAsTier() => Cake.StandOnAnother();

    internal void StandAlone() => Cake.StandAlone();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        HidePreviews();
        if (!IsFull) return;
        foreach (var marker in Scenes.All<WFCBakeryCakeSocketDummy>())
        {
            if (marker.Object.FirstAbove<WFCCakeBuilderUpdated>() is not { Object.IsShown: true } stand || !stand.Takes(this)) continue;
            var preview = new GhostCopy(this);
            var size = stand.PutPreview(marker) * WFEScaleInSocket.Of(Cake.Thing, stand.socket!);
            var copy = preview.Show(Cake.Thing, Cake.Thing.Sprites!.Object, marker.Object, null, new(size));
            if (copy.Transform.Child("look/plate") is { } plate) plate.Object.Active = false;
            Fade.Set(copy, Faint);
            _generatedPreviews.Add(preview);
        }
    }

    protected override void OnPointerUp(object sender, Vector2 position) => HidePreviews();

    void HidePreviews()
    {
        foreach (var preview in _generatedPreviews) preview.End();
        _generatedPreviews.Clear();
    }
}
