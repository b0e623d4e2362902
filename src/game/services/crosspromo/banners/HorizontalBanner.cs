/*
 * Shows the wide pictures of a group's places in turn, one at a time and without fading.
 * RotatingBanner picks the place and loads its texture, Present swaps it in, and Activate and
 * Deactivate switch the images on and off around the turns. The single picture element owns the
 * current texture, which is dropped on each change and on removal.
 */
using CrossPromo.Features;

namespace CrossPromo;

/// <summary>A strip with the wide picture of one place at a time.</summary>
public sealed class HorizontalBanner : RotatingBanner
{
    const string PictureKey = "horizontal_banner_icon";

    public RawPicture? rawImageBanner;
    public PictureElement? backgroundImage;
    public ButtonElement? smallBannerButton;

    protected override void Started()
    {
        smallBannerButton!.Clicked += Clicked;
        // Begins empty and hidden; only Activate makes the images visible.
        Present(null);
        ShowImages(false);
        base.Started();
    }

    protected override void Removed()
    {
        base.Removed();
        rawImageBanner.DropTexture();
    }

    protected override string? PictureKeyOf(GameInfo game) => game.TryGetHorizontalBanner().Value;

    protected override bool ShouldShowGame(GameInfoReference reference, GameInfo info)
    {
        if (PictureKeyOf(info) != null) return base.ShouldShowGame(reference, info);
        Log.Warning($"Option {PictureKey} not defined on game {info.PublicName}!");
        return false;
    }

    protected override void UseShownGames()
    {
        // Set before the base call, because that may start the turns at once, and they go on from
        // this index. One left from a longer list could lie beyond the new one.
        _activeGameIndex = 0;
        base.UseShownGames();
    }

    protected override void Activate()
    {
        if (ShownGames.Count > 0)
        {
            ShowImages(true);
            Begin();
        }
        // Reports false for an empty list, in which case the images stay hidden.
        SendDisplayEvent(ShownGames.Count > 0);
    }

    protected override void Deactivate()
    {
        // Cancelled first, or a texture still loading could be presented after the picture was
        // cleared.
        CancelIteration();
        Present(null);
        ShowImages(false);
    }

    void ShowImages(bool shown) => rawImageBanner!.Object.Active = backgroundImage!.Object.Active = shown;

    protected override void Present(Texture? texture)
    {
        // The old texture must go before the new one takes its place, as nothing else holds it
        // afterwards.
        rawImageBanner.DropTexture();
        rawImageBanner!.ShowTexture(texture);
    }

    public void Clicked()
    {
        // There is no active place before the first turn or when the list is empty, and a tap then
        // does nothing.
        if (ActiveGame is { } game) Click(game);
    }

    protected override Customizer GetCusomizer(GameInfo game) => new Customizer("horizontalbanner").With(PictureKey, game.TryGetHorizontalBanner());
}
