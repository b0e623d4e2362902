namespace Wrenfold.Core;

/// <summary>Which builds of this game have run here, and who saved its world last.</summary>
[Record]
public sealed class UpdateInformations
{
    public List<long> recievedGameUpdates = [];
    public string lastAppId = "";
    public string gameName = "";
    public int lastReset;

    public void AddCurrentGameVersion() => recievedGameUpdates.Add(RuntimeGameInformations.Instance!.BinaryBuildDate);

    public DateTime LatestGameBuild() => recievedGameUpdates is [.., var last] ? Dates.Read(last) : DateTime.MinValue;

    public bool IsUpdateInstall() => RuntimeGameInformations.Instance!.BuildDate > LatestGameBuild();
}
