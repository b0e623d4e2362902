/*
 * Narrows the corner banner to places that also have a carousel picture, and fetches those
 * pictures ahead, so that they are at hand when a tap opens the large view.
 */
using CrossPromo.Features;

namespace CrossPromo;

/// <summary>Leads to a row of large pictures, one for each place that it shows.</summary>
public sealed class CarouselBanner : CornerBanner
{
    [Stored] string _abCarouselBannerTextureProperty = "carousel_banner";

    protected override string AnalyticsKey => "carousel";

    protected override bool ShouldShowGame(GameInfoReference reference, GameInfo info)
    {
        // The base asks for a corner picture as well, so a place needs both kinds.
        if (info.TryGetAbTexture(_abCarouselBannerTextureProperty).Found) return base.ShouldShowGame(reference, info);
        Log.Warning($"Game {info.PublicName} have no {_abCarouselBannerTextureProperty} ");
        return false;
    }

    protected override async Task PrepareAsync(GamesGroup group, IReadOnlyList<ResolvedGameInfo> games, CancellationToken token)
    {
        var corners = base.PrepareAsync(group, games, token);
        // Without a network the base makes do with what it has, but this fetch throws. GroupLoader
        // then drops the update and the former list stays.
        foreach (var game in games) await FileClient!.GetFileAsync(new(game.Info.TryGetAbTexture(_abCarouselBannerTextureProperty).Value!), token);
        await corners;
    }
}
