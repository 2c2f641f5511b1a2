/*
 * Shows the avatars as a grid of buttons and stores the chosen one in UserInfo. A click passes
 * through Select to Mark, which keeps _num, the rings and the Yes button in step. Accept then
 * writes _num and raises Changed so that listeners can redraw.
 */
namespace Lanting;

/// <summary>Lets the player choose a face.</summary>
public sealed class ModifyPicture : Panel
{
    const int Columns = 5;
    const float Face = 84, Gap = 14;

    readonly SceneObject[] _selectKuang;
    readonly Button _yes;
    /// <summary>
    /// The marked face, or -1 for none; Yes can't be pressed while it is -1.
    /// </summary>
    int _num = -1;

    public ModifyPicture(SceneObject box) : base(box, Place.Center(610, 400), "profile.picture")
    {
        // Rounds up so that a partly filled last row gets its height: 11 faces give 15 / 5 = 3
        // rows.
        int rows = (PeoplePictures.Avatars + Columns - 1) / Columns;
        SceneObject faces = Ui.Box(View, "Faces", Place.Top(Columns * (Face + Gap) - Gap, rows * (Face + Gap) - Gap, 66));
        _selectKuang = [.. Enumerable.Range(0, PeoplePictures.Avatars).Select(face =>
        {
            // Face 7 lands in column 2, row 1, at 196 across and 98 down.
            Button choice = Ui.IconButton(faces, "Face" + face, Place.TopLeft(Face, Face, face % Columns * (Face + Gap), face / Columns * (Face + Gap)), $"avatar/{face}", () => Select(face));
            SceneObject mark = Pieces.Passive(Ui.Image(choice.Owner, "Chosen", Place.Fill(-6, -6, -6, -6), "ui/ring fill jade")).Owner;
            Pieces.Passive(Ui.Image(mark, "Tick", Place.BottomRight(30, 30, 2, 2), "icon/tick"));
            return mark;
        })];
        _yes = Button(View, "Yes", Place.Bottom(200, 60, 44), "ok", Accept);
    }

    /// <summary>The player has a new face.</summary>
    public event Action? Changed;

    protected override void Opened() => Mark(-1);

    void Select(int face)
    {
        AudioManager.Play(Clip.ToggleClick);
        Mark(face);
    }

    /// <summary>
    /// With -1 no index matches, so every ring goes out.
    /// </summary>
    void Mark(int face)
    {
        _num = face;
        _yes.Interactable = face >= 0;
        for (int i = 0; i < _selectKuang.Length; i++) _selectKuang[i].Active = i == face;
    }

    void Accept()
    {
        Hide();
        UserInfo.iconIndex = _num;
        Changed?.Invoke();
        Const.ShowDescPanel("", "profile.picture_changed", null);
    }
}
