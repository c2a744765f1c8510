-- What the screens with lists share.

-- Calls for each row of a list as many as there are things.
function FillList(list, things, count, show)
  list:Duplicate(count)
  for i = 0, count - 1 do show(list:At(i).Node, things(i)) end
end

-- Colours the row that is chosen like a tab.
function MarkChosen(row, isChosen)
  UIUtils.SetAtlasAndSprite(row:Get(Image), isChosen and "Theme/tab_on" or "Theme/button")
end

-- Shows the beginning of what a ScrollView has just been given.
function ScrollToTop(view)
  view:Rebuild()
  view.Place = {x = 0, y = 1}
end

-- The same for the entries of a table.
function FillFrom(list, entries, show)
  FillList(list, function(i) return entries[i + 1] end, #entries, show)
end
