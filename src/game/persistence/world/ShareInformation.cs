namespace Wrenfold.Core;

/// <summary>Who a travelling thing is, where it comes from and where it is now.</summary>
[Record]
public sealed class ShareInformation : IEquatable<ShareInformation>
{
    public string originGame = "";
    public string currentGame = "";

    /// <summary>Its number within the game it comes from.</summary>
    public int objectID = -1;

    /// <summary>A number within all games; if it is not 0 it alone tells who this is.</summary>
    public int staticObjectID;

    public float memorySize;

    public int Key => staticObjectID != 0 ? staticObjectID : objectID;

    public bool BelongToThisGame() => currentGame == WFGameManager.ThisGame;

    public bool IsFromThisGame() => originGame == WFGameManager.ThisGame;

    public bool Equals(ShareInformation? other)
    {
        if (other is null) return false;
        if (staticObjectID != 0 || other.staticObjectID != 0) return staticObjectID == other.staticObjectID;
        return objectID == other.objectID && originGame == other.originGame;
    }

    public override bool Equals(object? obj) => Equals(obj as ShareInformation);

    public override int GetHashCode() => Key;

    public static bool operator ==(ShareInformation? one, ShareInformation? other) => one is null ? other is null : one.Equals(other);

    public static bool operator !=(ShareInformation? one, ShareInformation? other) => !(one == other);

    public override string ToString() => $"{originGame}_{objectID}";
}
