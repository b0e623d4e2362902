using System.Text.RegularExpressions;

namespace Wrenfold.Tests;

/// <summary>A component that nothing in content places can be as good as it likes: no child will ever meet it.</summary>
public sealed partial class PlacedTests
{
    /// <summary>Those whose place is still to come. Nothing is added here; whoever places one takes it out.</summary>
    const string StillToCome = """
        AssetContentManager AudioControllerAllocation CloudMovement CustomScript
        DraggableDistanceFromPointer Engine2018ComponentsFixer EngineAnalytics_Zibbet_Click_Event EngineAnalytics_Zibbet_Rooms_Event
        EventProcessor FrameworkAndroidPluginInterface GetExceptions LoadSceneOnBackButton LoadServicesData LongPressButton
        MainUIBackButtonBehaviour MuteSoundBehaviour Notification NotificationPopup PermissionHandler
        ResourcesContainerTarget RuntimeSprite ScrollController ScrollRectEnsureVisible TransformSaver
        TranslationException TranslationExceptionRichText TranslationExeptionRichTextUI UILoading UIObject UIPopUpPermission UIPopup
        UIScreen UserInterfaceTranslatorRichText UserInterfaceTranslatorStateMachine
        UserInterfaceTranslatorWorldText WFButtonListPopupCloser WFCDebugLogDisplayer WFCMainMenuChanger WFCameraEffects
        WFCHomeCommonSocket WFEClothItem
        WFEIgnoreSave WFEMannequin WFEPolygonParent WFEShoesPositionHandler
        WFHoverDetect WFInventory WFJoystick WFObjectsSocket WFOffset
        """;

    [GeneratedRegex(@"Add<(\w+)>|typeof\((\w+)\)")]
    private static partial Regex MadeByCode { get; }

    [GeneratedRegex("\"(\\w+)\"")]
    private static partial Regex NamedByContent { get; }

    [Fact]
    public void EveryComponentHasAPlaceInContentOrIsMadeByOneThatHas()
    {
        var placed = Names("content", "*.jsonc", NamedByContent).Concat(Names("src", "*.cs", MadeByCode)).ToHashSet();
        var missing = ClassTable.All
            .Where(info => info.Make != null && info.Type.IsAssignableTo(typeof(Component)) && info.Type.Assembly == typeof(WFBehaviour).Assembly)
            .Select(info => info.Name).Where(name => !placed.Contains(name)).ToHashSet();
        var known = StillToCome.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        Assert.True(!missing.Except(known).Any(), $"Give these a place in content: {string.Join(' ', missing.Except(known))}");
        Assert.True(!known.Except(missing).Any(), $"These have a place now, so take them from the list: {string.Join(' ', known.Except(missing))}");
    }

    static IEnumerable<string> Names(string folder, string files, Regex names) =>
        Directory.EnumerateFiles(Path.Combine(Root(), folder), files, SearchOption.AllDirectories)
            .SelectMany(file => names.Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value + match.Groups[2].Value);

    static string Root()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Wrenfold.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
