namespace Wrenfold.Harness;

/// <summary>The table for those who publish: one line for each game of the catalogue. It is written, read again and shown.</summary>
public sealed class ServicesPage : Behaviour
{
    public LoadServicesData? table;
    public ButtonElement? write;
    public LayoutRect? rows;
    public LayoutRect? row;

    protected override void Created() => write!.Clicked += Write;

    void Write()
    {
        table!.servicesDatas = new();
        foreach (var game in MapDataManager.Instance!.GetMapDataItems)
            table.servicesDatas.AddItem(new(game.android_app_id, game.android_app_id.Split('.')[1], $"{game.game_id}", game.game_name));
        table.SetupServices();

        AutoTestRows.Clear(rows!);
        foreach (var one in LoadServicesData.LoadJson().datas)
            row!.Object.Copy(rows!.Object).FirstBelow<LabelElement>()!.Text = $"{one.servicesID}  {one.gameName}  {one.bundleID}  {one.company}";
    }
}
