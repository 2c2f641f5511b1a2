namespace Lanting;

/// <summary>What the desktop would be asked to show after the player has left a full town.</summary>
public sealed class RemindersStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        TownPlan plan = new TownPlan(model).OwnEverything();
        plan.Fill([.. plan.Kinds("residential", "commercial").Where(kind => kind.SurfaceType == SurfaceType.Grass)]);
        yield return plan.Open();
        model.Game!.LocalNotificationManager.RequestPermissions();
        model.Game.SessionManager.ApplicationPause(true);

        SceneObject canvas = Ui.Canvas(Scenes.Active.Root, "Reminders", CanvasOrder.Guide);
        SceneObject rows = Ui.Box(Pieces.Sheet(canvas, "Sheet", Place.Center(900, 620)), "Rows", Place.Fill(50, 50, 50, 50));
        rows.Add(new Column { Spacing = 4, StretchItems = true });
        foreach (NativeNotification reminder in Notifier.Planned)
        {
            TimeSpan left = TimeSpan.FromSeconds(reminder.Seconds);
            GameText.Create(rows, $"Reminder{reminder.BadgeCount}", Place.Center(800, 40), 18, Palette.Ink, Align.Left).LocalizedString =
                Localization.Literal($"{reminder.BadgeCount}.  {left:d\\d\\ hh\\:mm\\:ss}   {reminder.Title}   {reminder.Description}");
        }
    }
}
