namespace Wrenfold.Custom;

/// <summary>Day and night of the whole park: at night everything is painted with a material that is dark where no lamp shines.</summary>
public sealed class WFCFrimble1LightManager : WFBehaviour
{
    static readonly MaterialComparer alike = new();

    /// <summary>By day. Without one it is that of the display beside this.</summary>
    public Material? defaultMaterial;
    public Material? lightMaterial;

    /// <summary>Whose displays change.</summary>
    public LayerBits layerMask;

    /// <summary>Displays with the shader of one of these never change.</summary>
    public Material[] exceptions = [];
    public LightItem[] lights = [];
    [Unsaved] public bool isNight;

    protected override void Started() => Run(Begin());

    Steps Begin()
    {
        SaveCare.Of(this).Settle(OnBeforeSave).Resume(OnAfterLoad).Refresh(_ => OnAfterLoad());
        Scenes.Copied += Welcome;
        AtEnd(() => Scenes.Copied -= Welcome);
        yield return Wait.EndOfFrame;
        if (!Enabled) yield break;
        if (defaultMaterial.Live() == null) ResetDefaultMaterial();
        SetMaterials(defaultMaterial);
        InstantiateLights();
        SetLights(false);
    }

    /// <summary>No save keeps the night: another day begins bright.</summary>
    void OnBeforeSave()
    {
        if (isNight) SetMaterials(defaultMaterial);
    }

    void OnAfterLoad()
    {
        if (isNight) SetMaterials(lightMaterial);
    }

    /// <summary>From day to night, or back.</summary>
    public void SetMaterials()
    {
        isNight = !isNight;
        SetMaterials(isNight ? lightMaterial : defaultMaterial);
        SetLights(isNight);
    }

    /// <summary>What is made at night is as dark as what was there.</summary>
    void Welcome(SceneObject copy)
    {
        if (isNight) SetMaterials(copy.AllBelow<SpriteDisplay>(inactiveToo: true), lightMaterial);
    }

    public void SetMaterials(Material? newMaterial)
    {
        SetMaterials(Finder.FindObjectsOfType<SpriteDisplay>(), newMaterial);
        WFCDebugLogDisplayer.OwnPrinter($"Material {(newMaterial ?? Material.Plain).Name} set!");
    }

    void SetMaterials(IEnumerable<SpriteDisplay> displays, Material? newMaterial)
    {
        foreach (var display in displays)
            if (ContainsLayer(display.Object.Layer) && !IsException(display.SharedMaterial) && HasEvening(display.Object)) display.SharedMaterial = newMaterial;
    }

    /// <summary>What hangs before the camera, such as the hearts, belongs to no evening, nor do the title and the map of the town: no lamp of the park reaches them.</summary>
    static bool HasEvening(SceneObject thing) =>
        thing.FirstAbove<Camera>() == null && thing.FirstAbove<WFRoom>()?.RoomTag?.RoomName is not ("MainMenu" or GPSMap.RoomName);

    public void SetLights(bool value)
    {
        foreach (var lamp in lights) lamp.SetLightEnable(value);
    }

    public void InstantiateLights()
    {
        foreach (var lamp in lights) lamp.Instantiate();
    }

    public void ResetDefaultMaterial()
    {
        if (Object.First<SpriteDisplay>() is { } display) defaultMaterial = display.SharedMaterial;
        else WFCDebugLogDisplayer.OwnPrinter(Object.Name + ": SpriterRenderer is NULL to setup default material");
    }

    public bool ContainsLayer(int layer) => (layerMask & 1 << layer) != 0;

    public bool IsException(Material? material) => exceptions.Contains(material ?? Material.Plain, alike);
}
