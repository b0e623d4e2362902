namespace Wrenfold.Extensions;

/// <summary>Where the parts of every kind of pet lie in every posture, where fingers find it, how it sounds, and what it can be dyed with.</summary>
[CommonManager]
public sealed class WFEPetDataHolder : ManagerSingleton<WFEPetDataHolder>
{
    [Record]
    public sealed class PetSettings
    {
        public WFEPetController.PetBodyType bodyType;

        /// <summary>What it says in somebody's hand, and when it is picked up.</summary>
        public SoundClip? handSound;
        public SoundClip?[] tapSounds = [];
    }

    /// <summary>The outlines that a finger finds.</summary>
    [Record]
    public sealed class SpritesSave
    {
        public WFEPetController.PetBodyType charType;
        public Vector2[] sittingPoints = [], standingPoints = [];
        public float scale = 1;
    }

    /// <summary>One kind of pet in one posture.</summary>
    [Record]
    public sealed class StateSave
    {
        public WFEPetController.PetBodyType charType;
        public CharState charState;
        public List<ComponentData> data = [];
    }

    /// <summary>The placement of one part. The path names the fields that lead to it, such as "socketData", "hat".</summary>
    [Record]
    public struct ComponentData
    {
        public string[] path;
        public Vector3 localPosition, localRotation, localScale;
    }

    [Record]
    public sealed class PositionInfos
    {
        public List<StateSave> allStates = [];

        public void LoadData(WFEPetController pet)
        {
            foreach (var entry in Find(pet)?.data ?? [])
            {
                if (Part(pet, entry.path) is not { } part) continue;
                part.LocalPosition = entry.localPosition;
                part.LocalAngles = entry.localRotation;
                part.LocalScale = entry.localScale;
            }
        }

        /// <summary>Records how a pet stands there now, in place of what was known of its kind in this posture.</summary>
        public void SetData(WFEPetController pet)
        {
            var row = new StateSave { charType = pet.bodyType, charState = pet.charState };
            foreach (var path in parts)
                if (Part(pet, path) is { } part)
                    row.data.Add(new() { path = path, localPosition = part.LocalPosition, localRotation = part.LocalAngles, localScale = part.LocalScale });
            if (Find(pet) is { } old) allStates.Remove(old);
            allStates.Add(row);
        }

        StateSave? Find(WFEPetController pet) => allStates.Find(row => row.charType == pet.bodyType && row.charState == pet.charState);
    }

    const string Look = nameof(WFEPetController.visualData), Slots = nameof(WFEPetController.socketData);

    /// <summary>All that postures place.</summary>
    static readonly string[][] parts =
    [
        [Look, "bodyTransform"], [Look, "headTransform"], [Look, "rightShoe"], [Look, "leftShoe"],
        [Slots, "hat"], [Slots, "mouth"], [Slots, "shoesFront"], [Slots, "shoesBack"], [Slots, "outfit"], [Slots, "neck"], [Slots, "glasses"],
    ];

    public PositionInfos positionInfos = new();
    public List<SpritesSave> statesSprites = [];
    public List<Color> colorPalette = [];
    public List<PetSettings> settings = [];
    public float soundInHandDuration = 5;
    public bool ignoreColliderUpdate;

    /// <summary>That of the location, or the common one where a location has no pets of its own.</summary>
    public static WFEPetDataHolder? Found => Instance ?? Resources.Get<WFEPetDataHolder>(nameof(WFEPetDataHolder));

    /// <summary>Places the parts of a pet for its posture.</summary>
    public void GetData(WFEPetController pet, bool updatePolygonColliders)
    {
        positionInfos.LoadData(pet);
        if (updatePolygonColliders) LoadSprites(pet);
    }

    /// <summary>Gives a pet the outline of its posture: the one recorded for its kind, else that of its pictures.</summary>
    public void LoadSprites(WFEPetController pet)
    {
        if (pet.charState == CharState.None || pet.DraggableObject.Physics.DraggableCollider is not PolygonCollider outline) return;
        if (statesSprites.Find(row => row.charType == pet.bodyType) is { } row)
        {
            outline.Points = pet.charState == CharState.Sitting ? row.sittingPoints : row.standingPoints;
            return;
        }
        var pictures = new List<SpriteDisplay>();
        foreach (var picture in pet.visualData.bodyRenderers) AddSpriteRendererToList(pictures, picture);
        foreach (var picture in pet.visualData.headRenderers) AddSpriteRendererToList(pictures, picture);

        // Whoever is held is larger, and whoever breathes changes all the time: neither counts.
        var (held, figure) = (pet.DraggableObject.Sprites, pet.visualData.bodyTransform.Live()?.Parent);
        var (scale, breath) = (held?.Scale ?? default, figure?.LocalScale ?? default);
        if (held != null) held.Scale = Vector2.One;
        if (figure != null) figure.LocalScale = Vector3.One;
        UpdatePolygonColliders(pet.Transform, outline, pictures);
        if (held != null) held.Scale = scale;
        if (figure != null) figure.LocalScale = breath;
    }

    static void AddSpriteRendererToList(List<SpriteDisplay> list, SpriteDisplay renderer)
    {
        if (renderer is { Enabled: true, Sprite: not null }) list.Add(renderer);
    }

    /// <summary>Draws a line around all pictures, as they are without any turn.</summary>
    public static PolygonCollider UpdatePolygonColliders(Transform transform, PolygonCollider collider, List<SpriteDisplay> renderers)
    {
        var (angles, scale) = (transform.Angles, transform.LocalScale);
        transform.Angles = default;
        transform.LocalScale = Vector3.One;
        var points = renderers.SelectMany(renderer => WFEPetController.GetSpritePointsForPoligon(transform, renderer)).ToList();
        transform.Angles = angles;
        transform.LocalScale = scale;
        if (points.Count > 0) collider.Points = [.. ConvexHull.MakeConvexHull(points)];
        return collider;
    }

    public PetSettings? GetPetSettings(WFEPetController pet) => settings.Find(row => row.bodyType == pet.bodyType);

    public WFAudioController? PlayPickupSound(WFEPetController pet)
    {
        if (GetPetSettings(pet) is not { tapSounds: { Length: > 0 } sounds } || Chance.Pick(sounds).Live() is not { } sound) return null;
        var voice = WFSoundManager.Instance?.Play(sound, is3D: true, target: pet.Transform);
        if (voice != null) voice.LockZToCamera = true;
        return voice;
    }

    /// <summary>What it says as long as somebody holds it. Whoever asks keeps the voice, and has to give it back.</summary>
    public WFAudioController? PlaySoundInHand(WFEPetController pet)
    {
        if (GetPetSettings(pet)?.handSound.Live() is not { } sound || WFSoundManager.Instance?.AllocForCustomUse(sound, true, true, pet.Transform) is not { } voice) return null;
        voice.Loop = voice.LockZToCamera = true;
        voice.Play();
        return voice;
    }

    static Transform? Part(WFEPetController pet, string[] path)
    {
        var (look, slots) = (pet.visualData, pet.socketData);
        Component? part = path is not [Look or Slots, var name] ? null : name switch
        {
            "bodyTransform" => look.bodyTransform,
            "headTransform" => look.headTransform,
            "rightShoe" => look.rightShoe,
            "leftShoe" => look.leftShoe,
            "hat" => slots.hat,
            "mouth" => slots.mouth,
            "shoesFront" => slots.shoesFront,
            "shoesBack" => slots.shoesBack,
            "outfit" => slots.outfit,
            "neck" => slots.neck,
            "glasses" => slots.glasses,
            _ => null,
        };
        return part.Live()?.Transform;
    }
}
