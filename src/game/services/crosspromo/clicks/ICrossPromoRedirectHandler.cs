namespace CrossPromo;

/// <summary>What becomes of taps on places that are not here, and who counts what was seen.</summary>
public interface ICrossPromoRedirectHandler
{
    void Initialize(CrossPromoSystem system, CrossPromoSettings settings);

    void Redirect(CrossPromoConfiguration? configuration, GamesGroup group, ResolvedGameInfo resolvedGameInfo, Customizer customizer);

    void Impression(CrossPromoConfiguration? configuration, GamesGroup group, GameInfo gameInfo, Customizer customizer);
}
