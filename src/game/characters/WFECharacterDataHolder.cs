namespace Wrenfold.Extensions;

/// <summary>Where the parts and places of every kind of body lie in every posture, and how large they are there.</summary>
[CommonManager]
public sealed class WFECharacterDataHolder : ManagerSingleton<WFECharacterDataHolder>
{
    [Record]
    public sealed class SpritesSave
    {
        public CharacterBodyType charType;
        public CharacterGender charGender;
        public float scale = 1;
        public WFECharacterController.BodyPictures sitting, standing, sleeping;
        public Vector2[] sittingPoints = [], standingPoints = [], sleepingPoints = [];
    }

    [Record]
    public sealed class PositionInfos
    {
        public List<StateSave> allStates = [];

        public StateSave? Find(CharacterBodyType body, CharacterGender gender, CharState posture) =>
            allStates.Find(row => row.charType == body && row.charGender == gender && row.charState == posture);
    }

    /// <summary>One kind of body in one posture.</summary>
    [Record]
    public sealed class StateSave
    {
        public CharacterBodyType charType;
        public CharacterGender charGender;
        public CharState charState;
        public ComponentData[] data = [];
    }

    /// <summary>The placement of one part. The path names the fields that lead to it, such as "socketData", "hat".</summary>
    [Record]
    public struct ComponentData
    {
        public string[] path;
        public Vector3 localPosition, localRotation, localScale;
    }

    public PositionInfos positionInfos = new();
    public SpritesSave[] statesSprites = [];

    /// <summary>Gives a person the body of its posture, and places all parts.</summary>
    public void GetData(WFECharacterController contr)
    {
        Place(FindRow(contr), contr.visualData, contr.socketData);
        LoadSprites(contr);
    }

    /// <summary>Places all parts of a dummy, which is built like a man or a boy.</summary>
    public void GetData(WFECharacterMannequin dummy) => Place(FindRow(dummy), dummy.visualData, dummy.socketData);

    StateSave? FindRow(WFECharacterController person) => positionInfos.Find(person.bodyType, person.gender, person.charState);

    StateSave? FindRow(WFECharacterMannequin dummy) =>
        positionInfos.Find(dummy.bodyType, CharacterGender.Male, dummy.outfitState == WFEClothing.ClothStateType.Sitting ? CharState.Sitting : CharState.Standing);

    static void Place(StateSave? row, WFECharacterController.CharacterVisualData look, WFECharacterController.CharacterSocketData slots)
    {
        foreach (var entry in row?.data ?? [])
        {
            if (Part(look, slots, entry.path).Live() is not { } part) continue;
            part.Transform.LocalPosition = entry.localPosition;
            part.Transform.LocalAngles = entry.localRotation;
            part.Transform.LocalScale = entry.localScale;
        }
    }

    public SpritesSave? RowOf(WFECharacterController contr) =>
        Array.Find(statesSprites, row => row.charType == contr.bodyType && row.charGender == contr.gender);

    /// <summary>The pictures and the size of the body, and its outline for fingers. The pictures show at the next change of posture.</summary>
    public void LoadSprites(WFECharacterController contr)
    {
        if (RowOf(contr) is not { } row) return;
        var look = contr.visualData;
        (look.standSprite, look.sitSprite, look.sleepSprite) = (row.standing, row.sitting, row.sleeping);
        if (look.bodyRenderer.Live() is { } body) body.Transform.LocalScale = new(row.scale);
        if (contr.charState != CharState.None && contr.Object.First<PolygonCollider>() is { } outline)
            outline.Points = contr.charState switch { CharState.Sitting => row.sittingPoints, CharState.Sleeping => row.sleepingPoints, _ => row.standingPoints };
    }

    /// <summary>Places worn shoes on the feet of their wearer. The rest of the body stays where it is.</summary>
    public void GetData(WFEShoes shoes)
    {
        if ((shoes.Character is { } person ? FindRow(person) : shoes.Mannequin is { } dummy ? FindRow(dummy) : null) is not { } row) return;
        var pair = shoes.shoesStates;
        pair.NormalSetup();
        Place(row, new() { rightShoe = pair.RightRenderer, leftShoe = pair.LeftRenderer }, new());
    }

    /// <summary>Place, angles and scale of one part of a person, as they would be now.</summary>
    public Vector3[]? GetDataOnly(WFECharacterController contr, string path)
    {
        if (FindRow(contr) is not { } row) return null;
        foreach (var entry in row.data)
            if (entry.path[^1] == path) return [entry.localPosition, entry.localRotation, entry.localScale];
        return null;
    }

    static Component? Part(WFECharacterController.CharacterVisualData look, WFECharacterController.CharacterSocketData slots, string[] path) => path[^1] switch
    {
        "headRenderer" => look.headRenderer,
        "rightShoe" => look.rightShoe,
        "leftShoe" => look.leftShoe,
        "bodyRenderer" => look.bodyRenderer,
        "leftHand" => slots.leftHand,
        "rightHand" => slots.rightHand,
        "hat" => slots.hat,
        "mouth" => slots.mouth,
        "shoes" => slots.shoes,
        "outfit" => slots.outfit,
        "wig" => slots.wig,
        "neck" => slots.neck,
        "mask" => slots.mask,
        "glasses" => slots.glasses,
        "accesory" => slots.accesory,
        "gloveLeft" => slots.gloveLeft,
        "gloveRight" => slots.gloveRight,
        _ => null,
    };
}
