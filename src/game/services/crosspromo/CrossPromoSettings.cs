namespace CrossPromo;

/// <summary>A template for the corner, by the name that a configuration asks for it.</summary>
[Record]
public sealed class ProviderVariant
{
    public string Variant = "";
    public TemplateProvider? Provider;
}

/// <summary>Where the banners of the title page have their files and templates.</summary>
public sealed class CrossPromoSettings : DataAsset
{
    public AssetFileClient? FileClient, DevelopmentClient;
    public TemplateProvider? PromotionScreenProvider, ParentalGateProvider, VerticalBannerProvider;

    /// <summary>Without one there is no such view.</summary>
    public TemplateProvider? HorizontalBannerProvider, CarouselBannerProvider, CarouselScreenProvider;

    public string CornerVariantPropertyKey = "";

    /// <summary>The first is the usual one.</summary>
    public ProviderVariant[] CornerBanners = [];

    /// <summary>The option of a group that can do without a grown-up.</summary>
    public string UseParentalGateKey = "parental_gate";
    public string UrlPropertyKey = "click_url", UrlSchemeKey = "url_scheme";

    /// <summary>With {0} for this app.</summary>
    public string FallbackConfigurationKey = "", AndroidConfigurationKey = "", AmazonConfigurationKey = "", IosConfigurationKey = "", HuaweiConfigurationKey = "";
    public string IdentifierShortnerKey = "CrossPromo/BundleIdentifierShortner.json";

    /// <summary>Before the key of each file.</summary>
    public string LocalPathInProvider = "CrossPromo/";

    public TemplateProvider? DefaultCornerBanner => CornerBanners.FirstOrDefault()?.Provider;

    public bool TryGetCornerBannerProvider(string? variant, out TemplateProvider? provider)
    {
        var found = Array.Find(CornerBanners, row => row.Variant == variant);
        provider = found?.Provider;
        return found != null;
    }

    public IEnumerable<TemplateProvider?> ProvidersToPreload() => [ParentalGateProvider, PromotionScreenProvider, CarouselScreenProvider];
}
