/*
 * Keeps a list of service records in memory, writes it whole as JSON and reads it back into a
 * separate table.
 */
namespace Wrenfold.Core;

/// <summary>Writes and reads a table of the services that each game uses, for those who publish them.</summary>
public sealed class LoadServicesData : Behaviour
{
    const string FileName = "servicesInformations.json";

    [Record]
    public sealed class ServicesData
    {
        public string bundleID = "", company = "", servicesID = "", gameName = "";

        public ServicesData() { }

        public ServicesData(string bundleID, string company, string servicesID, string gameName) =>
            (this.bundleID, this.company, this.servicesID, this.gameName) = (bundleID, company, servicesID, gameName);
    }

    [Record]
    public sealed class ServicesDatas
    {
        public List<ServicesData> datas = [];

        /// <summary>
        /// Appends without looking for an equal bundleID, so duplicates stay in the list.
        /// </summary>
        public void AddItem(ServicesData tempData) => datas.Add(tempData);
    }

    public ServicesDatas servicesDatas = new();

    public void SaveJson() => SafeFile.Write(FileName, Json.Write(servicesDatas));

    /// <summary>
    /// Returns a new table and leaves servicesDatas as it is. The relative name is resolved against
    /// the current directory, and a missing file throws.
    /// </summary>
    public static ServicesDatas LoadJson() => Json.Read<ServicesDatas>(File.ReadAllText(FileName));

    public void SetupServices() => SaveJson();
}
