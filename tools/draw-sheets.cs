#:project ../src/Platform/Platform.csproj

// Draws the look's sheets as pictures, to judge them and to compare after a change:
//   dotnet run tools/draw-sheets.cs -- FOLDER [NAME] [SCALE]

using System.Globalization;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

string folder = args.Length > 0 ? args[0] : "sheets";
string wanted = args.Length > 1 ? args[1] : "";
float scale = args.Length > 2 ? float.Parse(args[2], CultureInfo.InvariantCulture) : 1;
Directory.CreateDirectory(folder);
PartCache.PixelScale = scale;
foreach (var sheet in Sheets.All.Where(s => s.Name.Contains(wanted)))
{
    using var surface = SKSurface.Create(new SKImageInfo((int)(sheet.Width * scale), (int)(sheet.Height * scale)));
    surface.Canvas.Scale(scale);
    sheet.Draw(new Pen(surface.Canvas));
    using var image = surface.Snapshot();
    using var png = image.Encode(SKEncodedImageFormat.Png, 100);
    string path = Path.Combine(folder, sheet.Name + ".png");
    using var file = File.Create(path);
    png.SaveTo(file);
    Console.WriteLine(path);
}
